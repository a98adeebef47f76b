namespace Dunefall.Game.Core.Assets;

/// A template known by its path, to be loaded when it is needed.
public sealed record ResourcePathReference(string AssetPath);
