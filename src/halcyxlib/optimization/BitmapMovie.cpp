/*
 * Plays a list of bitmaps by swapping them in one picture. The clock's steps are on only while it
 * plays and last() is above 0; recycle brings it back to its first state for another use.
 */
#include "halcyxlib/optimization/BitmapMovie.h"

#include "runtime/Clock.h"

BitmapMovie::BitmapMovie(BitmapFrameInfo::ListPtr frames) {
    recycle();
    setFrameInfo(std::move(frames));
}

void BitmapMovie::recycle() {
    dispose();
    setPosition({});
    setScale(1);
    setRotation(0);
    setAlpha(1);
    setVisible(true);
    picture_ = std::make_shared<rt::Picture>();
    add(picture_);
    // The frames are gone by now, so this mainly marks it as playing; setFrameInfo starts the
    // steps once frames arrive.
    play();
}

void BitmapMovie::dispose() {
    stop();
    setFrameInfo({});
    if (picture_) picture_->detach();
    picture_.reset();
}

void BitmapMovie::play() {
    playing_ = true;
    setStepping(last() > 0);
}

void BitmapMovie::stop() {
    playing_ = false;
    setStepping(false);
}

void BitmapMovie::setFrameInfo(BitmapFrameInfo::ListPtr frames) {
    frames_ = std::move(frames);
    if (picture_) picture_->setBitmap(nullptr);
    // Keeps its place in the new list as far as that reaches: index 7 becomes 4 when last() is 4.
    show(index_);
    setStepping(playing_ && last() > 0);
}

const BitmapFrameInfo* BitmapMovie::getBitmapFrameInfoByIndex(int frame) const {
    // Frames count from 1 here, while index_ counts from 0.
    return frame >= 1 && frame <= totalFrames() ? &(*frames_)[size_t(frame - 1)] : nullptr;
}

void BitmapMovie::step() {
    // With a clock at 60 and frameRate 12, every fifth step changes the picture.
    if (++steps_ < rt::Clock::gi().frameRate() / frameRate) return;
    steps_ = 0;
    nextFrame();
}

void BitmapMovie::nextFrame() {
    show(index_ == last() ? 0 : index_ + 1);
    if (!playOnce || index_ != last()) return;
    stop();
    detach();
}

void BitmapMovie::show(int index) {
    index_ = std::clamp(index, 0, last());
    if (!frames_ || frames_->empty() || !picture_) return;
    const BitmapFrameInfo& frame = (*frames_)[size_t(index_)];
    picture_->setBitmap(frame.bitmapData);
    picture_->setPosition({frame.x, frame.y});
}
