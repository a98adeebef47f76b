namespace Dunefall.Game.Core.Assets;

/// <summary>Refers to a template by the path of its asset, so that it is loaded only when it is needed. Not used by the
/// village yet.</summary>
public sealed record ResourcePathReference(string AssetPath);
