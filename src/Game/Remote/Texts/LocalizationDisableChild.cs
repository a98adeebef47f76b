namespace Dunefall.Game.Remote.Texts;

/// <summary>Marks the texts on this object and below it as texts that need no translation, such as those for
/// developers.</summary>
public sealed class LocalizationDisableChild : Component;
