using System.Globalization;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// So many pieces are put on a pile or into a machine while the step runs.
public sealed class OnAddToCargo : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount
{
    public required ResourcesCargo cargo;
    public int cargoNeed;

    /// As many as there is room for.
    public bool needFullCargo;

    /// What lies there already counts.
    public bool cargoCheck;

    /// Shown instead of the pile.
    public Transform? target;

    public int currentCount { get; private set; }
    public int maxCount => cargoNeed;

    public override void InitCondition(SceneObject owner)
    {
        if (needFullCargo)
            cargoNeed = cargo.capacity;
        if (cargoCheck)
            currentCount = cargo.GetOccupiedSlotsCount();
        else if (int.TryParse(SaveData, NumberStyles.None, CultureInfo.InvariantCulture, out int counted))
            currentCount = counted;
        Show();
        cargo.onResourceAdded += Count;
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target ?? cargo.transform);

    void Count()
    {
        currentCount++;
        SetSaveData(currentCount.ToString(CultureInfo.InvariantCulture));
        Show();
    }

    void Show()
    {
        if (IsDone)
            return;
        Progress = cargoNeed == 0 ? 0 : (float)currentCount / cargoNeed;
        if (currentCount >= cargoNeed)
            CompleteCondition();
    }
}
