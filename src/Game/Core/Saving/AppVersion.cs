using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Saving;

/// <summary>Remembers which version of the game wrote the last save, so that the next one knows that it was
/// updated.</summary>
public sealed class AppVersion : Component
{
    const string Key = "AppVersion";

    /// <summary>"null" before the first save.</summary>
    public static string app_version => Preferences.GetText(Key, "null");

    protected override void OnStart() => User.GetData().onDataSaved += SetVersion;
    protected override void OnDestroy() => User.GetData().onDataSaved -= SetVersion;

    public void SetVersion() => Preferences.Set(Key, Application.Version);
}
