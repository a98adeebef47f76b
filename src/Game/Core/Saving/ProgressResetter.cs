using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Saving;

/// <summary>Resets the progress of a scene when the game was updated in a way that old saves can't follow. At that time
/// the scene's <see cref="SaveService"/> hasn't taken the scene's name as its key yet, so that key must be set by
/// hand.</summary>
[ExecutionOrder(Turn.NewBeginnings)]
public sealed class ProgressResetter : Component
{
    public bool resetCurrentWorldProgress;

    /// <summary>The version that last changed the scene so much that older progress doesn't fit. Progress from this
    /// version on is kept, and also that of the versions in <see cref="ExceptVersions"/>.</summary>
    public Version? rebuilt;
    public List<string> ExceptVersions = [];

    protected override void OnCreate()
    {
        if (resetCurrentWorldProgress)
            ResetWorldProgress();
    }

    public void ResetWorldProgress()
    {
        if (SceneManager.Find<SaveService>() is not { } service)
            return;
        // If the player comes here some time after the update, this scene's part of the save still names the earlier
        // version.
        string running = Application.Version;
        string previous = service.GetSceneSaveVersion() is { } own && own != running ? own : AppVersion.app_version;
        if (previous == running)
            return;
        if (ExceptVersions.Contains(previous) || rebuilt is not null && Version.TryParse(previous, out var known)
            && known >= rebuilt)
        {
            Log.Message("The progress of this level stays, since the last version is among the exceptions");
            return;
        }
        Log.Warning($"game updated from previous version: {previous} to {running}, reset world and upgrades progress");
        service.ResetGameSave();
    }
}
