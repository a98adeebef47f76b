namespace Dunefall.Interface;

/// <summary>The picture of a letter. Its lower left corner, counted from the pen, and its size are shares of the text
/// size.</summary>
readonly record struct Letter(Picture Picture, Vector2 Corner, Vector2 Size);
