using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Tests.Player;

namespace Dunefall.Game.Tests.Production;

/// <summary>A machine for tests. It turns stones into gems, two each second.</summary>
sealed class Mill
{
    static readonly InventoryRoot items = new() { elements = [Rock.Stone, Rock.Gem] };

    public readonly ResourcesCargo In = Pile(new(2, 10, 1), "In");
    public readonly ResourcesCargo Out = Pile(new(2, 5, 1), "Out");
    public readonly ResourcesFactory Factory;
    public readonly List<string> Done = [];

    /// <summary>Leaves the machine unbuilt, so that the test has to start it.</summary>
    public bool isSite;

    public Mill(int takes = 1, int gives = 1)
    {
        Factory = new ResourcesFactory
        {
            input = new() { resource = Rock.Stone, cargo = In, count = takes, movePoint = In.transform },
            output = new() { resource = Rock.Gem, cargo = Out, count = gives, movePoint = Out.transform },
            craftSettings = new() { baseValue = 2 }, craftTime = 1, needResourceInput = true, craftOutOfScene = true,
        };
        Factory.onCraftStarted += () => Done.Add("starts");
        Factory.onCraftCompleted += () => Done.Add("stops");
        Factory.onResourceCrafted += () => Done.Add("gem");
    }

    public SceneObject[] Scene()
    {
        RootDatabase.GetRoot()!.data.Add(items);
        var mill = new SceneObject("Mill")
        {
            Factory, In.sceneObject, Out.sceneObject,
            new TemplateSaveKeysContainer { keys = { [Factory] = "mill", [In] = "in", [Out] = "out" } },
        };
        if (!isSite)
            mill.Add(new FactoryBase { resourcesFactory = Factory });
        return [mill];
    }

    public static ResourcesCargo Pile(Cell size, string name)
    {
        var holder = new SceneObject("Holder");
        var pile = new ResourcesCargo
        {
            maxResources = size, layout = { spacing = Vector2.One }, resourcesHolder = holder.transform
        };
        _ = new SceneObject(name) { pile, holder };
        return pile;
    }
}
