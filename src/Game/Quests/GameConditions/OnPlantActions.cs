using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a number of plants in a bed has been watered, or can be planted again.</summary>
public sealed class OnPlantActions : Condition, ConditionTutorial.IConditionTutorial, IConditionProgressCount,
    IConditionPlace
{
    public enum PlantAction { Recover, Watering }

    public required PlantCellsController bedOfPlants;
    public PlantAction plantAction;
    public int needCount;

    bool hasLooked;

    public int currentCount { get; private set; }
    public int maxCount => needCount;

    public override void InitCondition(SceneObject owner)
    {
        if (plantAction == PlantAction.Watering)
            bedOfPlants.onWatering += Count;
        else
            bedOfPlants.onRecoveryCell += Recovered;
        currentCount = SavedCount;
        Progress = (float)currentCount / needCount;
    }

    /// <summary>Counts plants that were watered before the step. Waits for the first frame, because the bed is loaded
    /// by then.</summary>
    public override void Update()
    {
        if (hasLooked || plantAction != PlantAction.Watering)
            return;
        hasLooked = true;
        int watered = 0;
        foreach (var cell in bedOfPlants.Cells)
            if (cell is { sceneObject.IsActive: true, IsWatered: true })
                watered++;
        if (watered > currentCount)
            Show(watered);
    }

    /// <summary>Also waters the plants, because later steps need the harvest.</summary>
    public override void ForceCompleteCondition()
    {
        if (plantAction == PlantAction.Watering)
            foreach (var cell in bedOfPlants.Cells)
                cell.Watering(1);
        CompleteCondition();
    }

    public override void OnDisable()
    {
        bedOfPlants.onWatering -= Count;
        bedOfPlants.onRecoveryCell -= Recovered;
    }

    public void FindPlaces(List<Place> found)
    {
        foreach (var cell in bedOfPlants.Cells)
            if (cell.sceneObject.IsActive && (plantAction == PlantAction.Recover || cell.CanWateting()))
                found.Add(new(cell.transform));
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(bedOfPlants.transform);

    void Recovered(PlantCell cell) => Count();

    void Count() => Show(currentCount + 1);

    void Show(int count)
    {
        currentCount = SavedCount = count;
        Progress = (float)currentCount / needCount;
        if (currentCount >= needCount)
            CompleteCondition();
    }
}
