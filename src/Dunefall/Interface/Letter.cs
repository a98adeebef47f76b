using System.Numerics;

namespace Dunefall.Interface;

/// How a letter looks. Lengths are shares of the text size, counted from the pen, y up.
readonly record struct Letter(Patch Face, Vector2 Corner, Vector2 Size, Patch Edge, Vector2 EdgeCorner, Vector2 EdgeSize);
