using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Looks up the units of time once more when a scene begins.</summary>
public sealed class LocalizationInit : Component
{
    protected override void OnStart() => LocalizationConfig.Instance?.UpdateTimeLocalization();
}
