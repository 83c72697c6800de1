#pragma once

#include "halcyxlib/interfaces/IRecycle.h"
#include "halcyxlib/struct/BitmapFrameInfo.h"
#include "runtime/Picture.h"

/// Plays a list of cached frames at a rate of its own.
class BitmapMovie : public rt::Node, public IRecycle {
public:
    explicit BitmapMovie(BitmapFrameInfo::ListPtr frames = {});

    /// Frames a second.
    int frameRate = 25;
    /// Leaves the display when it reaches its last frame.
    bool playOnce = false;
    /// Free for its users.
    std::map<std::string, std::string> customData;

    void play();
    void stop();
    void nextFrame();
    // Frames count from 1.
    void gotoAndPlay(int frame) { frameTo(frame), play(); }
    void frameTo(int frame) { show(frame - 1); }

    void setFrameInfo(BitmapFrameInfo::ListPtr frames);
    int currentFrame() const { return index_ + 1; }
    int totalFrames() const { return frames_ ? int(frames_->size()) : 0; }

    /// Lets go of its frames; `recycle` makes it as new.
    void dispose();
    void recycle() final;

    // Not called by the game.
    /// None for a frame that it doesn't have.
    const BitmapFrameInfo* getBitmapFrameInfoByIndex(int frame) const;
    const BitmapFrameInfo* getCurrentBitmapFrameInfo() const {
        return getBitmapFrameInfoByIndex(currentFrame());
    }
    bool smoothing() const { return picture_ && picture_->smoothing(); }
    void setSmoothing(bool on) {
        if (picture_) picture_->setSmoothing(on);
    }
    const BitmapFrameInfo::ListPtr& frameInfo() const { return frames_; }
    bool isPlaying() const { return playing_; }

protected:
    void arrived() override { play(); }
    void left() override { stop(); }
    void step() override;

private:
    int last() const { return std::max(0, totalFrames() - 1); }
    void show(int index);

    std::shared_ptr<rt::Picture> picture_;
    BitmapFrameInfo::ListPtr frames_;
    int index_ = 0, steps_ = 0;
    bool playing_ = false;
};
