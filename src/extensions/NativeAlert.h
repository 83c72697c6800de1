#pragma once

/// The device's own dialog. It lies above the whole game and stays until it is answered, whatever scenes and
/// windows do meanwhile.
class NativeAlert {
public:
    struct Button {
        std::string label;
        std::function<void()> action = {};
    };
    /// Plain texts.
    struct Dialog {
        std::string title, message;
        Button first;
        std::optional<Button> second = {};
    };

    static NativeAlert& gi();
    virtual ~NativeAlert() = default;

    /// Whether this device has one.
    virtual bool offered() const = 0;
    /// One at a time: a later one waits for the answer to the earlier.
    virtual void show(Dialog dialog) = 0;
};
