#pragma once

/// Ties what models want shown to the tips, alerts and bars that every screen shares. A feature's windows tie
/// their own wishes.
void connectFace();
