using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Quests.GameConditions;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Notes something in the player's save, for which an <see cref="OnFindSavedKey"/> may wait.</summary>
public sealed class Set_SaveKey : GameAction
{
    public required string key;
    public required string value;

    /// <summary>At the start or at the end of the step.</summary>
    public GameActionExecuteAt executeAt = GameActionExecuteAt.Start;

    public override void OnStartAction(SceneObject owner) => WriteAt(GameActionExecuteAt.Start);

    public override void FireAction() => WriteAt(GameActionExecuteAt.Complete);

    void WriteAt(GameActionExecuteAt moment)
    {
        if (executeAt != moment)
            return;
        SaveServicePrefs.SetString(key, value);
        OnFindSavedKey.FireSaveKeyEvent(key, value);
    }
}
