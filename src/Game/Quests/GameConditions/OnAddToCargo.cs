using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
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

    /// Where the hero brings what it is made of, when he can't put it there himself.
    public ResourcesCargo? madeFrom;

    /// Shown instead of the pile.
    public Transform? target;

    bool isFetching;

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
        Show();
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target ?? cargo.transform);

    /// First to where he gets what he hasn't got enough of yet.
    public Vector3? FindPlace(Vector3 hero)
    {
        var source = Lacking is { } item ? FindSource(item, hero) : null;
        isFetching = source is not null;
        return source ?? (target ?? Entry.transform).Position;
    }

    public bool IsPrepared => isFetching || !Entry.playerCanAddResources || Entry.cargoResourceType is not { } item || Carried(item) > 0;

    ResourcesCargo Entry => madeFrom ?? cargo;

    CommonItem? Lacking => Entry is { playerCanAddResources: true, cargoResourceType: { } item } && Carried(item) < Math.Min(cargoNeed - currentCount, Entry.GetFreeSlotsCount()) ? item : null;

    int Carried(CommonItem item) => Node.GetExternal<CharacterInventory>()?.Collection.GetAmount(item) ?? 0;

    /// The nearest thing that gives it now, or pile that holds some.
    static Vector3? FindSource(CommonItem item, Vector3 hero)
    {
        if (World.actualWorld is not { } world)
            return null;
        var things = world.extractableResources.Where(one => one != null && one.element == item && one is { IsDestructed: false, IsLockExtracion: false, sceneObject.IsActive: true });
        var piles = world.All<ResourcesCargo>().Where(one => one != null && one.cargoResourceType == item && one is { collectableResources: true, count: > 0, sceneObject.IsActive: true });
        return things.Concat<Component>(piles).Nearest(hero)?.transform.Position;
    }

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
