using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Texts;

/// <summary>The texts on this object and below it are for developers and need no translation.</summary>
public sealed class LocalizationDisableChild : Component;
