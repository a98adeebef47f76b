using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.DevTools;

/// <summary>For developers: gives and takes items.</summary>
public sealed class UIDebugResourcesPanel : Component
{
    readonly List<UIDebugResourceSlot> rows = [];
    string findValue = "";

    /// <summary>What the drop-down shows: "X1" to "X10000", or anything else to take all away.</summary>
    public required Label takeResourceDropdown;

    /// <summary>A part of an item's name.</summary>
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
