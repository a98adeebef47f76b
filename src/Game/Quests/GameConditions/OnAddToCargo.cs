using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a number of pieces has been put on a pile or into a machine during the step.</summary>
public sealed class OnAddToCargo : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionPlace
{
    public required ResourcesCargo cargo;
    public int cargoNeed;

    /// <summary>Asks for as many pieces as there is room for.</summary>
    public bool needFullCargo;

    /// <summary>Counts the pieces that already lie there when the step begins.</summary>
    public bool cargoCheck;

    /// <summary>Counts all pieces ever put there, so that a player who did it before the step needn't do it
    /// again.</summary>
    public bool countsEarlier;

    /// <summary>The place to which the player is led, if not the pile itself.</summary>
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
        else
            currentCount = SavedCount;
        cargo.onResourceAdded += Count;
        Show();
        if (!IsDone && cargo.playerCanAddResources)
            Supply.KeepInSight(cargo.cargoResourceType);
    }

    public override void OnDisable()
    {
        if (cargo.playerCanAddResources)
            Supply.KeepInSight(null);
    }

    /// <summary>Flies the camera to the same place to which the line on the ground leads.</summary>
    public void ShowTutorial()
    {
        if (FindPlace(DiNodeExternal.Get<PlayerRoot>()!.transform.Position) is { } place)
            CameraStaticService.ShowTutorCamera(place);
    }

    /// <summary>Leads the hero first to a source of the pieces that he still lacks, then to the pile.</summary>
    public Vector3? FindPlace(Vector3 hero)
    {
        var source = Supply.FindSource(cargo, cargoNeed - currentCount, hero);
        isFetching = source is not null;
        return source ?? (target ?? cargo.transform).Position;
    }

    public override int Gathers(InventoryElement item) =>
        cargo.playerCanAddResources && item == cargo.cargoResourceType ? cargoNeed - currentCount : 0;

    public bool IsPrepared => isFetching || cargo is not { playerCanAddResources: true, cargoResourceType: { } item }
        || Supply.Carried(item) > 0;

    public bool IsSpot => !isFetching && cargo.playerCanAddResources;

    void Count()
    {
        SavedCount = ++currentCount;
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
