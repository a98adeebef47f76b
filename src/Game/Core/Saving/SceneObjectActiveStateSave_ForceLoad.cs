namespace Dunefall.Game.Core.Saving;

/// <summary>Restores the saved state of objects below this one that are switched off at the start and can't do it
/// themselves.</summary>
public sealed class SceneObjectActiveStateSave_ForceLoad : Component
{
    protected override void OnCreate()
    {
        foreach (var state in GetAllInChildren<SceneObjectActiveStateSave>(includeInactive: true))
            state.Load();
    }
}
