using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.DevTools;

/// <summary>Lets a developer give items to the hero and take them away again.</summary>
public sealed class UIDebugResourcesPanel : Component
{
    readonly List<UIDebugResourceSlot> rows = [];
    string findValue = "";

    /// <summary>The selected number of pieces, from "X1" to "X10000". Any other text takes away all pieces of an
    /// item.</summary>
    public required Label takeResourceDropdown;

    /// <summary>Text for which the developer searches. Only items with this text in their name are shown.</summary>
    public required TextField findField;
    public required Transform contentParent;
    public required Template rowTemplate;

    protected override void OnStart()
    {
        foreach (var element in RootDatabase.Get<InventoryRoot>()!.elements)
            if (element is CommonItem item)
            {
                var row = rowTemplate.Spawn(contentParent).Get<UIDebugResourceSlot>()!;
                row.Init(item, this);
                rows.Add(row);
            }
    }

    protected override void Update()
    {
        if (findField.text == findValue)
            return;
        findValue = findField.text;
        string part = findValue.ToLowerInvariant();
        foreach (var row in rows)
            row.sceneObject.SetActive(row.sceneObject.name.Contains(part, StringComparison.Ordinal));
    }

    public int GetTakeResourceMultiplier() => takeResourceDropdown.text switch
    {
        "X10000" => 10000,
        "X1000" => 1000,
        "X100" => 100,
        "X10" => 10,
        "X1" => 1,
        _ => 0,
    };

    public void ClosePanel() => sceneObject.SetActive(false);
}
