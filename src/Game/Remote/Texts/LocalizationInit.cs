namespace Dunefall.Game.Remote.Texts;

/// <summary>Translates the units of time again when a scene begins.</summary>
public sealed class LocalizationInit : Component
{
    protected override void OnStart() => LocalizationConfig.Instance?.UpdateTimeLocalization();
}
