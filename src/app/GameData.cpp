// Global values of the game.
