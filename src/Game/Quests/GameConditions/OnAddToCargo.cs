using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player;
using Dunefall.Game.Player.ShowMeHow;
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

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(target ?? cargo.transform);

    /// <summary>Leads the hero first to a source of the pieces that he still lacks, then to the pile.</summary>
    public void FindPlaces(List<Place> found)
    {
        if (target is not null)
            found.Add(new(target));
        else
            Supply.FindPlaces(cargo, cargoNeed - currentCount, found);
    }

    public override int Gathers(InventoryElement item) =>
        cargo.playerCanAddResources && item == cargo.cargoResourceType ? cargoNeed - currentCount : 0;

    void Count()
    {
        SavedCount = ++currentCount;
        Show();
    }

    void Show()
    {
        Progress = cargoNeed == 0 ? 0 : (float)currentCount / cargoNeed;
        if (currentCount >= cargoNeed)
            CompleteCondition();
    }
}
