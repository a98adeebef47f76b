using System;
using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// So many pieces are put on a pile or into a machine while the step runs.
public sealed class OnAddToCargo : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount, IConditionPlace
{
    public required ResourcesCargo cargo;
    public int cargoNeed;

    /// As many as there is room for.
    public bool needFullCargo;

    /// What lies there already counts.
    public bool cargoCheck;

    /// So does all that was ever thrown onto it: nobody has to do it twice because he was early.
    public bool countsEarlier;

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
        else if (countsEarlier)
            currentCount = Math.Min(cargo.ThrownCount, cargoNeed);
        else if (int.TryParse(SaveData, NumberStyles.None, CultureInfo.InvariantCulture, out int counted))
            currentCount = counted;
        cargo.onResourceAdded += Count;
        if (countsEarlier)
            ShowProgress();
        else
            Show();
    }

    /// Whoever was early sees the step being done, and gets its gems.
    public override void Update()
    {
        if (countsEarlier && currentCount >= cargoNeed)
            CompleteCondition();
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target ?? cargo.transform);

    public Vector3? FindPlace(Vector3 hero) => (target ?? cargo.transform).Position;

    public bool IsPrepared => !cargo.playerCanAddResources || cargo.cargoResourceType is not { } item || Node.GetExternal<CharacterInventory>()?.Collection.Has(item, 1) == true;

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
        ShowProgress();
        if (currentCount >= cargoNeed)
            CompleteCondition();
    }

    void ShowProgress() => Progress = cargoNeed == 0 ? 0 : (float)currentCount / cargoNeed;
}
