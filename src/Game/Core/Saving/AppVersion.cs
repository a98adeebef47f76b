using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Core.Saving;

/// <summary>Remembers which version of the game wrote the last save, so that the next start can tell whether the game
/// was updated.</summary>
public sealed class AppVersion : Component
{
    const string Key = "AppVersion";

    /// <summary>The version that wrote the last save, or "null" if there is none.</summary>
    public static string app_version => Preferences.GetText(Key, "null");

    protected override void OnStart() => User.GetData().onDataSaved += SetVersion;
    protected override void OnDestroy() => User.GetData().onDataSaved -= SetVersion;

    public void SetVersion() => Preferences.Set(Key, Application.Version);
}
