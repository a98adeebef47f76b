namespace Dunefall.Game.Core.Assets;

/// <summary>A template known by its path, to be loaded when it is needed.</summary>
public sealed record ResourcePathReference(string AssetPath);
