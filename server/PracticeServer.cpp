// The practice server.
