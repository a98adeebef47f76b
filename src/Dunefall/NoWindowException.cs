using System;

namespace Dunefall;

/// The machine can't show the game; the message says what to do.
sealed class NoWindowException(string message) : Exception(message);
