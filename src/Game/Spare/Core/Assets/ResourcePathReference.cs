namespace Dunefall.Game.Spare.Core.Assets;

/// <summary>Refers to a template by the path of its asset, so that it is loaded only when it is needed.</summary>
public sealed record ResourcePathReference(string AssetPath);
