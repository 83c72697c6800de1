/*
 * Shows one film at a time on a layer that is held only weakly, and sends its sound through
 * SoundManager.
 */
#include "manager/VideoManager.h"

#include "manager/SoundManager.h"

VideoManager& VideoManager::getInstance() {
    static VideoManager manager;
    return manager;
}

void VideoManager::setLayer(rt::Node& layer) { layer_ = layer.weak_from_this(); }

void VideoManager::showMovie(std::string_view url, int x, int y, int width, int height,
                             std::function<void()> onComplete) {
    clear();
    const auto layer = layer_.lock();
    // The former video is gone even when no layer is left; `onComplete` is then dropped uncalled.
    if (!layer) return;
    const auto play = [](const rt::Audio::SoundPtr& sound) {
        return SoundManager::getInstance().playFilm(sound);
    };
    video_ = std::make_shared<rt::Video>(url, rt::Size{double(width), double(height)}, play);
    video_->name = "video";
    video_->setPosition({double(x), double(y)});
    layer->add(video_);
    if (onComplete) video_->once(rt::Video::ENDED, *layer, std::move(onComplete));
}

void VideoManager::clear() {
    // `video_` is already empty when `detach` runs, so code called from there finds no current
    // video.
    if (const auto video = std::exchange(video_, nullptr)) video->detach();
}
