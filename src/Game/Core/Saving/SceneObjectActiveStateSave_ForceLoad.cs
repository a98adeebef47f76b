using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Saving;

/// <summary>Wakes those below that begin switched off and were left switched on.</summary>
public sealed class SceneObjectActiveStateSave_ForceLoad : Component
{
    protected override void OnCreate()
    {
        foreach (var state in GetAllInChildren<SceneObjectActiveStateSave>(includeInactive: true))
            state.Load();
    }
}
