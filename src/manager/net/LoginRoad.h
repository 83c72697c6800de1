#pragma once

/// What differs between the login screens: one row of values for each.
struct LoginRoad {
    /// Who may name a data server of his own in the list of servers.
    enum class Source { nobody, anybody, onePublisher };
    /// Whether an edition that wants the asset package gets it here, once for each build.
    enum class Package {
        never,
        usual,
        /// A debug build takes the one of its developer.
        localInDebug
    };

    Source source = Source::nobody;
    /// Each server of the list ends with a comma; what follows the last one is no whole server.
    bool endsWithComma = false;
    Package package = Package::never;

    /// Seconds in which the panel with the enter button comes.
    double fadeIn = 0;
    /// The chosen server is marked as a new or a busy one.
    bool marks = false;

    /// The request to enter names the channel.
    bool namesChannel = false;
    /// The player reads the web server's own words for a refused entry.
    bool quotesRefusal = false;
    /// The last field of an entry names a guest; elsewhere it tells whether the account is bound.
    bool namesGuest = false;
    /// Who hears of an entry: the operators, and a channel that asks for it.
    bool logs = false, tellsChannel = false;

    static const LoginRoad ACCOUNTS, QQ, OLDER, OLDER_PLAIN, FACEBOOK;
    /// The one on which this edition's players come in.
    static const LoginRoad& ofEdition();
};
