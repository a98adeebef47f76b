using Dunefall.Engine.Scenes;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Production;

/// Where a machine stands. Its name is the machine's.
[ExecutionOrder(10)]
public sealed class FactoryBase : Component, ITableRowSource<TableData.Row>
{
    const string Speed = "Craft Per Second", Output = "Output";

    public required ResourcesFactory resourcesFactory;

    /// Shown from when it works.
    public SceneObject? helpArrow;

    protected override void OnCreate()
    {
        helpArrow?.SetActive(false);
        ActivateFactory();
    }

    public void ActivateFactory()
    {
        resourcesFactory.RunCrafting();
        helpArrow?.SetActive(true);
    }

    public void Import(TableData.Row row)
    {
        resourcesFactory.craftSettings.baseValue = row.TryGetValue(Speed, resourcesFactory.craftSettings.baseValue);
        resourcesFactory.output.count = row.TryGetValue(Output, resourcesFactory.output.count);
    }

    public TableData.Row Export() => new(sceneObject.name,
        (Speed, resourcesFactory.craftSettings.baseValue), (Output, resourcesFactory.output.count));
}
