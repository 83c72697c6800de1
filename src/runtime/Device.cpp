/*
 * Answers questions about the machine from a replacement where one has been set, and otherwise
 * from Linux itself through system calls and `/sys/class/net`. Once `driveTime` has been called,
 * time, local time and the start of the day all leave the system's clock and time zone and follow
 * `Clock`. A started browser helper also relies on `Clock`, whose ticks look whether it has ended.
 */
#include "runtime/Device.h"

#include <SDL.h>
#include <malloc.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>

#include "runtime/Clock.h"
#include "runtime/Http.h"

namespace rt {
namespace {

// Empty when the file can't be read, so that an interface without a readable state counts as
// inactive.
std::string firstLine(const std::filesystem::path& file) {
    std::string line;
    std::ifstream stream(file);
    std::getline(stream, line);
    return line;
}

std::string addressOf(const std::filesystem::path& interface) {
    std::string address = firstLine(interface / "address");
    // Only zeros and colons, as the loopback interface has, or an empty line count as no address.
    if (address.find_first_not_of("0:") == address.npos) return {};
    for (char& c : address) c = c == ':' ? '-' : char(std::toupper(uint8_t(c)));
    return address;
}

}  // namespace

Device& Device::gi() {
    static Device device;
    return device;
}

int64_t Device::time() const {
    using namespace std::chrono;
    // `driven_` pairs the time set with the clock's run time at that moment: 1.5 s later this adds
    // 1500 ms. Run time includes what was cut off from stalls.
    if (driven_) return driven_->first + std::llround((Clock::gi().runTime() - driven_->second) * 1000);
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

double Device::upTime() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

std::tm Device::utc(int64_t time) {
    const auto seconds = time_t(time / 1000);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    return parts;
}

std::tm Device::localTime(int64_t time) const {
    constexpr int64_t china = 8 * 3600 * 1000;
    if (driven_) return utc(time + china);
    const auto seconds = time_t(time / 1000);
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return parts;
}

int64_t Device::startOfDay(int64_t time) const {
    std::tm parts = localTime(time);
    // `mktime` would use the machine's zone here. For time 3600000, 9:00 in China, this gives 3600
    // - 32400 = -28800 s, which is midnight there.
    if (driven_) return (time / 1000 - parts.tm_hour * 3600 - parts.tm_min * 60 - parts.tm_sec) * 1000;
    // Summer time may have begun or ended since midnight.
    parts.tm_hour = parts.tm_min = parts.tm_sec = 0;
    parts.tm_isdst = -1;
    return int64_t{std::mktime(&parts)} * 1000;
}

void Device::driveTime(int64_t time) { driven_ = {time, Clock::gi().runTime()}; }

std::string Device::system() const {
    if (system_) return *system_;
    utsname names{};
    uname(&names);
    return std::string(names.sysname) + " " + names.release;
}

std::vector<Device::Interface> Device::interfaces() const {
    if (interfaces_) return *interfaces_;
    std::vector<Interface> found;
    // The list ends with an entry of index 0 and is null on failure, which gives no interfaces.
    struct if_nameindex* all = if_nameindex();
    for (auto* each = all; each && each->if_index; each++) {
        const std::filesystem::path folder = std::filesystem::path("/sys/class/net") / each->if_name;
        std::error_code error;
        const bool wireless = std::filesystem::exists(folder / "wireless", error);
        found.push_back(
            {wireless ? "WIFI" : each->if_name, firstLine(folder / "operstate") == "up", addressOf(folder)});
    }
    if (all) if_freenameindex(all);
    return found;
}

bool Device::open(const std::string& address) {
    if (!Http::isWebAddress(address)) return false;
    if (browser_)
        browser_(address);
    else
        startBrowser(address);
    return true;
}

void Device::startBrowser(const std::string& address) {
    std::string program = "xdg-open", argument = address;
    char* arguments[] = {program.data(), argument.data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) != 0) return;
    // The helper ends at once or lives as long as the browser; either way its end must be noted.
    auto call = std::make_shared<Clock::Call>();
    *call = Clock::gi().every(helpers_, 1, [child, call] {
        // 0 means that the child still runs; its number or an error ends the checks.
        if (waitpid(child, nullptr, WNOHANG) != 0) Clock::gi().cancel(*call);
    });
}

// Blocks below 8 MiB come from the heap instead of their own mapping, and up to 24 MiB free at its
// top are not given back.
void Device::keepFreedMemory() {
    ::mallopt(M_MMAP_THRESHOLD, 8 << 20);
    ::mallopt(M_TRIM_THRESHOLD, 24 << 20);
}

void Device::keepAwake(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

}  // namespace rt
