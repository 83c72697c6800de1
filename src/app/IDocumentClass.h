#pragma once

/// The constants of the edition, as every other part reads them.
class IDocumentClass {
public:
    virtual ~IDocumentClass() = default;
    /// The store whose artwork is shown; not the channel, whose name comes from its adapter.
    virtual std::string platformName() const = 0;
    /// The language file's name.
    virtual std::string lang() const = 0;
    virtual std::string version() const = 0;
    /// Base address of the web server, ending in "/".
    virtual std::string serverHost() const = 0;
    virtual bool isPushNotification() const = 0;
};
