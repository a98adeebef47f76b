using Dunefall.Game.Core.Saving;
using Dunefall.Game.Quests.GameConditions;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Writes a value into the player's save. An <see cref="OnFindSavedKey"/> condition can wait for it.</summary>
public sealed class Set_SaveKey : GameAction
{
    public required string key;
    public required string value;

    /// <summary>Whether the value is written at the beginning or at the end of the step.</summary>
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
