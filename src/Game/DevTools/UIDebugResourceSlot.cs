using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.DevTools;

/// <summary>One item in the <see cref="UIDebugResourcesPanel"/>.</summary>
public sealed class UIDebugResourceSlot : Component
{
    CommonItem? item;
    UIDebugResourcesPanel? panel;

    public required Image icon;
    public required Label itemName;
    public required Transform graphic;

    public void Init(CommonItem shown, UIDebugResourcesPanel debugResourcesPanel)
    {
        item = shown;
        panel = debugResourcesPanel;
        icon.sprite = shown.icon;
        itemName.text = shown.name;
        sceneObject.name = shown.name.ToLowerInvariant();
    }

    /// <summary>Called when the button of the item is pressed.</summary>
    public void AddResource()
    {
        if (item is null)
        {
            Log.Warning("Debug resource = null! The button belongs to no item, so it gives nothing.", this);
            return;
        }
        var inventory = DiNodeExternal.Get<IInventory>(CharacterInventory.PlayerCollection)!;
        int multiplier = panel!.GetTakeResourceMultiplier();
        if (multiplier > 0)
            inventory.Add(item, multiplier, "");
        else if (inventory.GetSlot(item, out InventorySlot? slot))
            inventory.Remove(item, slot.amount, "");
    }

    public void PlayScaleAnimation()
    {
        Tweening.KillOf(graphic);
        Tweening.KillOf(icon);
        graphic.LocalScale = Vector3.One;
        icon.colour = icon.colour.WithAlpha(1);
        new Sequence(graphic).Append(graphic.TweenScale(1.2f, 0.2f).SetEase(Ease.OutBack))
            .Append(graphic.TweenScale(1, 0.1f).SetEase(Ease.Linear));
        new Sequence(icon).Append(Fade(0.8f)).Append(Fade(1));
    }

    Tween Fade(float alpha) => icon.TweenAlpha(alpha, 0.1f).SetEase(Ease.Linear);
}
