namespace Dunefall.Game.Remote.Texts;

/// <summary>Marks the texts on this object and below it as texts for developers, which need no translation.</summary>
public sealed class LocalizationDisableChild : Component;
