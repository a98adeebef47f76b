using Dunefall.Game.Core;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Game.Production;

/// <summary>Starts a machine as soon as it has been built. The name of this object is also the name of the machine in
/// the table that changes its settings.</summary>
[ExecutionOrder(Turn.Factories)]
public sealed class FactoryBase : Component, ITableRowSource<TableData.Row>
{
    const string Speed = "Craft Per Second";
    const string Output = "Output";

    public required ResourcesFactory resourcesFactory;

    /// <summary>The building that has to be finished before the machine starts. Null if it starts at once.</summary>
    public Building? building;

    /// <summary>Name of the sound that is played whenever the building gets a new level.</summary>
    public string clipKey = "";

    /// <summary>An arrow that is visible once the machine works.</summary>
    public SceneObject? helpArrow;

    ResourcesFactory.CraftSettings Settings => resourcesFactory.craftSettings;

    protected override void OnCreate()
    {
        helpArrow?.SetActive(false);
        if (building is null || building.CountBuild > 0)
            ActivateFactory();
        else
            building.onBuilding += OnBuilding;
    }

    public void ActivateFactory()
    {
        resourcesFactory.RunCrafting();
        helpArrow?.SetActive(true);
    }

    public void Import(TableData.Row row)
    {
        Settings.baseValue = row.TryGetValue(Speed, Settings.baseValue);
        int output = row.TryGetValue(Output, resourcesFactory.output.count);
        if (output > 0)
            resourcesFactory.output.count = output;
        else
            TableLog.Refuse(row.RowKey, Output, "the machine would take everything and give nothing");
    }

    public TableData.Row Export() =>
        new(sceneObject.name, (Speed, Settings.baseValue), (Output, resourcesFactory.output.count));

    void OnBuilding()
    {
        if (clipKey != "")
            AudioHandler.PlayClip(clipKey);
        ActivateFactory();
    }
}
