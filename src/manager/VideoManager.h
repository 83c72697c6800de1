#pragma once

#include "runtime/Video.h"

/// Plays one video at a time into a layer that the caller chooses.
class VideoManager : public rt::Owner {
public:
    static VideoManager& getInstance();

    void setLayer(rt::Node& layer);
    /// Calls `onComplete` once at the video's end; at once for a file that cannot be played. Not when the
    /// layer is gone by then, or after `clear`.
    void showMovie(std::string_view url, int x, int y, int width, int height,
                   std::function<void()> onComplete = {});
    void clear();

private:
    VideoManager() = default;
    std::weak_ptr<rt::Node> layer_;
    std::shared_ptr<rt::Video> video_;
};
