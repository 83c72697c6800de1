#pragma once

#include "runtime/Shape.h"

/// All that is seen from the first frame until the login: a picture that covers the screen, on a ground that
/// takes every tap. There is one; whoever shows it next takes it over.
class LoadingPicture : public rt::Node {
public:
    static LoadingPicture& gi();

    /// The picture that suits a screen best.
    static std::string pathFor(rt::Size screen);

    /// Goes to the bottom of `holder`, whose units `screen` is in. `done` is called when the picture is there
    /// or can't be found.
    void showIn(rt::Node& holder, rt::Size screen, const std::function<void()>& done = {});
    /// Leaves the display and frees the picture.
    void drop();

private:
    LoadingPicture() { name = "loginBg"; }

    std::string path_;
};
