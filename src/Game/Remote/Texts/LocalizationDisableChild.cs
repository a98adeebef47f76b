using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Texts;

/// The texts on this object and below it are for developers and need no translation.
public sealed class LocalizationDisableChild : Component;
