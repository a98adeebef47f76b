using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Texts;

/// Looks up the units of time once more when a scene begins.
public sealed class LocalizationInit : Component
{
    protected override void OnStart() => LocalizationConfig.Instance?.UpdateTimeLocalization();
}
