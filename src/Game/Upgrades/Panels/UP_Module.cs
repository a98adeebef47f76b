using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Upgrades.Panels;

/// One panel of an <see cref="UpgradePanelModule"/>.
public sealed class UP_Module
{
    public UPEnumType type;
    public required UpgradePanel panel;
    public required UpgradeRecipe recipe;

    /// What its levels are called.
    public UP_ModuleInfo info = new();

    /// Lines of another kind than the panel's own.
    public Template? resourceSlot;

    /// For what a scene does at this panel. A level that is brought back after loading counts as an upgrade.
    public event Action? onShowEvent, onHideEvent, onInitEvent, onUpgradeEvent, onMaxEvent;

    public UP_Holder Holder => field ??= new UP_Holder(this);

    internal void Init()
    {
        panel.UPType = type;
        if (resourceSlot is not null)
            panel.requiredResourcePanel.Slot = resourceSlot;
        panel.onShow += () => onShowEvent?.Invoke();
        panel.onHide += () => onHideEvent?.Invoke();
        panel.onInit += () => onInitEvent?.Invoke();
        panel.onMaxUpgrade += () => onMaxEvent?.Invoke();
    }

    internal void Raise() => onUpgradeEvent?.Invoke();
}
