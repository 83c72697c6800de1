#pragma once

#include <ctime>

#include "runtime/Owner.h"

namespace rt {

/// The machine the program runs on: its time, system, network interfaces, browser.
///
/// Tests replace what they need: a driven time, other interfaces, a browser that only records.
class Device {
public:
    struct Interface {
        /// "WIFI" for a wireless one.
        std::string name;
        bool active = false;
        /// "" when it has none.
        std::string hardwareAddress;
    };

    static Device& gi();

    /// Milliseconds since 1970.
    int64_t time() const;
    std::tm localTime() const { return localTime(time()); }
    std::tm localTime(int64_t time) const;
    static std::tm utc(int64_t time);
    /// The local midnight with which the day of this moment began.
    int64_t startOfDay(int64_t time) const;
    /// Seconds since the machine started, those that it has slept included; never driven.
    static double upTime();
    /// From now on time starts here and moves with the clock alone; local time is that of China.
    void driveTime(int64_t time);

    /// Name and version of the operating system.
    std::string system() const;
    void setSystem(std::string name) { system_ = std::move(name); }

    /// In the system's order.
    std::vector<Interface> interfaces() const;
    void setInterfaces(std::vector<Interface> interfaces) { interfaces_ = std::move(interfaces); }

    /// Shows a web page in the browser. False, and nothing happens, unless it is an http or https address.
    bool open(const std::string& address);
    void setBrowser(std::function<void(const std::string& address)> browser) {
        browser_ = std::move(browser);
    }

    /// Memory that one frame frees stays with the program for the next: fresh pages are slow to come.
    static void keepFreedMemory();

    /// Keeps the screen from going dark.
    void keepAwake(bool on);

private:
    struct Helpers : Owner {};
    void startBrowser(const std::string& address);

    std::optional<std::pair<int64_t, double>> driven_;
    std::optional<std::string> system_;
    std::optional<std::vector<Interface>> interfaces_;
    std::function<void(const std::string&)> browser_;
    Helpers helpers_;
};

}  // namespace rt
