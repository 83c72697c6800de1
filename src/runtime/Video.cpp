/*
 * Plays a film file through FFmpeg: its pictures become this node's bitmap, its sound goes to the
 * mixer. A callback on each frame first calls `Film::prepare` until a decoded picture waits, then
 * starts the clock and the sound together. From then on `drawDue` shows the pictures whose time
 * has come, and `end` drops the film and tells `ENDED`. The sound is decoded in one go beforehand,
 * the pictures only as they fall due.
 */
#include "runtime/Video.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include "runtime/Clock.h"
#include "runtime/Files.h"
#include "runtime/Report.h"

namespace rt {
namespace {

constexpr int largestSide = 4096;
// In bytes: a minute of stereo with 16 bits a side, 4 bytes for each moment.
constexpr size_t longestSound = size_t(60) * Audio::rate * 4;

template <auto release>
struct Release {
    template <class T>
    void operator()(T* thing) const {
        // FFmpeg's release functions want the address of the pointer, which they set to null; here
        // that is only the local copy.
        release(&thing);
    }
};
using Format = std::unique_ptr<AVFormatContext, Release<avformat_close_input>>;
using Codec = std::unique_ptr<AVCodecContext, Release<avcodec_free_context>>;
using Frame = std::unique_ptr<AVFrame, Release<av_frame_free>>;
using Packet = std::unique_ptr<AVPacket, Release<av_packet_free>>;
using Resampler = std::unique_ptr<SwrContext, Release<swr_free>>;

/// One stream of a file, decoded frame by frame.
struct Track {
    Format file;
    Codec codec;
    // Stays -1 unless everything in the constructor has worked, which is how callers learn of a
    // failure.
    int stream = -1;
    int64_t first = 0;
    Packet packet{av_packet_alloc()};
    Frame frame{av_frame_alloc()};

    Track(const std::string& path, AVMediaType kind) {
        AVFormatContext* opened = nullptr;
        AVDictionary* options = nullptr;
        // Keeps FFmpeg to local files, also where a format refers to further ones. The prefix
        // below stops a colon in the path from being taken for a protocol.
        av_dict_set(&options, "protocol_whitelist", "file", 0);
        const int code = avformat_open_input(&opened, ("file:" + path).c_str(), nullptr, &options);
        av_dict_free(&options);
        if (code < 0) return;
        file.reset(opened);
        // Some files name a stream only with its first packet. Asking the library for all would decode them.
        const auto parameters = [&] { return opened->streams[packet->stream_index]->codecpar; };
        for (;; av_packet_unref(packet.get())) {
            if (av_read_frame(opened, packet.get()) < 0) return;
            // Leaves the loop without the unref, so this first packet is still held when `next`
            // wants it.
            if (parameters()->codec_type == kind) break;
        }
        const AVCodec* decoder = avcodec_find_decoder(parameters()->codec_id);
        if (!decoder) return;
        codec.reset(avcodec_alloc_context3(decoder));
        codec->thread_count = 1;
        // Bounds the area only; `prepare` checks each side, as a long narrow picture would pass
        // here.
        codec->max_pixels = largestSide * largestSide;
        if (avcodec_parameters_to_context(codec.get(), parameters()) < 0 ||
            avcodec_open2(codec.get(), decoder, nullptr) < 0)
            return;
        stream = packet->stream_index, first = packet->pts;
    }

    // Asks the decoder first and feeds it one packet whenever it wants more, since a packet need
    // not yield exactly one frame. False at the end of the stream or on an error.
    bool next() {
        while (stream >= 0) {
            const int code = avcodec_receive_frame(codec.get(), frame.get());
            if (code == 0) return true;
            if (code != AVERROR(EAGAIN)) return false;
            // A size above 0 is the packet left from the constructor; later ones are emptied
            // below, so a new one is read.
            const bool more = packet->size > 0 || av_read_frame(file.get(), packet.get()) >= 0;
            if (!more)
                avcodec_send_packet(codec.get(), nullptr);
            else if (packet->stream_index == stream)
                avcodec_send_packet(codec.get(), packet.get());
            av_packet_unref(packet.get());
        }
        return false;
    }

    double time() const {
        const int64_t at = frame->best_effort_timestamp;
        if (at == AV_NOPTS_VALUE) return 0;
        // Seconds since the first packet: with a time base of 1/90000, 54000 after a first of 9000
        // is 0.5.
        return double(at - (first == AV_NOPTS_VALUE ? 0 : first)) * av_q2d(file->streams[stream]->time_base);
    }
};

/// The whole sound, ready for the mixer; empty when there is none.
std::string soundOf(const std::string& path) {
    Track track(path, AVMEDIA_TYPE_AUDIO);
    std::string samples;
    Resampler resampler;
    // Checked before each frame, so the last piece may go a little beyond the limit.
    while (samples.size() < longestSound && track.next()) {
        AVFrame& frame = *track.frame;
        // Made from the first decoded frame, which tells the real sample format, rate and
        // channels.
        if (!resampler) {
            AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
            SwrContext* made = nullptr;
            swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, Audio::rate, &frame.ch_layout,
                                AVSampleFormat(frame.format), frame.sample_rate, 0, nullptr);
            resampler.reset(made);
            if (swr_init(made) < 0) return {};
        }
        // An upper bound; the piece is made that large and only what was really converted is
        // appended.
        const int room = swr_get_out_samples(resampler.get(), frame.nb_samples);
        std::string piece(size_t(std::max(room, 0)) * 4, '\0');
        auto* out = reinterpret_cast<uint8_t*>(piece.data());
        const int got = swr_convert(resampler.get(), &out, room,
                                    const_cast<const uint8_t**>(frame.extended_data), frame.nb_samples);
        samples.append(piece, 0, size_t(std::max(got, 0)) * 4);
    }
    return samples;
}

}  // namespace

struct Video::Film {
    explicit Film(std::string file) : file(std::move(file)) {}
    ~Film() { sws_freeContext(scaler); }

    /// A frame of the game for each step: all in one would take too long. False when it cannot be played.
    bool prepare() {
        switch (++steps) {
            case 1:
                // This may still be the frame that has made the screen around it.
                return true;
            case 2:
                sound = Audio::gi().samples(soundOf(file));
                return true;
            case 3:
                track.emplace(file, AVMEDIA_TYPE_VIDEO);
                // A film without a picture stream fails here, one without sound does not.
                return track->stream >= 0;
            default:
                // The duration is in microseconds, so 2500000 gives 2.5. An unknown one is
                // negative and becomes 0, and then the film ends with its last frame.
                length = double(std::max<int64_t>(track->file->duration, 0)) / AV_TIME_BASE;
                ready = track->next() && std::max(track->frame->width, track->frame->height) <= largestSide;
                return ready;
        }
    }

    void draw() {
        const AVFrame& frame = *track->frame;
        // Has the first frame's size for good; should later frames differ, the scaler fits them to
        // it.
        if (!picture) picture = std::make_shared<Bitmap>(frame.width, frame.height);
        Bitmap& bitmap = *picture;
        // Hands back the same scaler as long as sizes and format stay the same.
        scaler = sws_getCachedContext(scaler, frame.width, frame.height, AVPixelFormat(frame.format),
                                      bitmap.width(), bitmap.height(), AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr,
                                      nullptr, nullptr);
        uint8_t* const rows[] = {reinterpret_cast<uint8_t*>(bitmap.row(0))};
        const int stride[] = {bitmap.width() * 4};
        if (scaler) sws_scale(scaler, frame.data, frame.linesize, 0, frame.height, rows, stride);
    }

    std::string file;
    int steps = 0;
    Audio::SoundPtr sound;
    std::optional<Track> track;
    std::shared_ptr<Bitmap> picture;
    SwsContext* scaler = nullptr;
    /// A decoded frame waits for its time.
    bool ready = false;
    double length = 0;
};

void Video::openDecoders() {
    av_log_set_level(AV_LOG_QUIET);
    for (const AVCodecID usual : {AV_CODEC_ID_H264, AV_CODEC_ID_MP3}) {
        const AVCodec* decoder = avcodec_find_decoder(usual);
        // The context is freed at the end of the statement; the point is that a decoder's first
        // opening, with its one-time set-up, is over before a film needs it.
        avcodec_open2(Codec(avcodec_alloc_context3(decoder)).get(), decoder, nullptr);
    }
}

Video::Video(std::string_view path, Size size, std::function<Audio::Channel(const Audio::SoundPtr&)> play)
    : film_(std::make_unique<Film>(Files::exists(path) ? Files::located(path).value_or("") : "")),
      size_(size) {
    // Stands in until the first picture is decoded, so that the node has its size from the start.
    show(std::make_shared<Bitmap>(1, 1));
    frames_ = Clock::gi().eachFrame(*this, [this, name = std::string(path), play = std::move(play)](double) {
        if (started_) {
            if (!drawDue()) end();
        } else if (!film_->prepare()) {
            report("cannot play " + name);
            end();
        } else if (film_->ready) {
            // Time counts from the first picture being ready, so the frames spent on preparing are
            // not skipped in the film.
            started_ = Clock::gi().now();
            sound_ = play(film_->sound);
        }
    });
}

void Video::show(BitmapPtr picture) {
    setBitmap(std::move(picture));
    // Set again after every bitmap, so that the placeholder and the film both appear at the size
    // asked for.
    setWidth(size_.width);
    setHeight(size_.height);
}

// Also silences a film that is removed before its end.
Video::~Video() { Audio::gi().stop(sound_); }

bool Video::drawDue() {
    const double now = Clock::gi().now() - *started_;
    bool fresh = false;
    // Catches up after a slow frame: with pictures due at 0.04, 0.08 and 0.12 and the clock at
    // 0.13, all three are decoded in turn and only the last is shown.
    for (; film_->ready && film_->track->time() <= now; film_->ready = film_->track->next()) {
        film_->draw();
        fresh = true;
    }
    if (fresh) show(film_->picture);
    // After the last picture it stays on view until the film's stated length is over.
    return film_->ready || now < film_->length;
}

void Video::end() {
    // A listener to `ENDED` may let go of the last reference; this one keeps the object until the
    // function is done. It needs a shared owner, so `end` cannot be called from the constructor.
    const auto self = shared_from_this();
    Clock::gi().cancel(frames_);
    film_.reset();
    tell(ENDED);
}

}  // namespace rt
