#pragma once

namespace rt {

/// Unpacks a picture from the top down, as many rows at a time as are asked for.
class PictureReader {
public:
    /// None when the bytes are no whole PNG and no whole colour or grey JPEG. They must outlive the reader.
    static std::unique_ptr<PictureReader> open(std::string_view bytes) {
        return bytes.starts_with("\x89PNG") ? openPng(bytes) : openJpeg(bytes);
    }
    virtual ~PictureReader() = default;

    virtual int width() const = 0;
    virtual int height() const = 0;
    /// Known to have no transparent pixel.
    virtual bool opaque() const = 0;
    /// The next whole rows (bytes R, G, B, A); from a damaged place on they are left as they are.
    virtual void read(std::span<uint32_t> rows) = 0;

private:
    static std::unique_ptr<PictureReader> openPng(std::string_view bytes);
    static std::unique_ptr<PictureReader> openJpeg(std::string_view bytes);
};

}  // namespace rt
