using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;

namespace Dunefall.Game.Upgrades.Craftables;

/// <summary>Something that appears in its place once the hero has carried all its items there.</summary>
[ExecutionOrder(Turn.Factories)]
public sealed class PlaceableItem : Component
{
    public enum PlaceableItemType
    {
        Craft = 0,
        /// <summary>Stands there from the beginning.</summary>
        Static = 1,
    }

    const float SecondsToGrow = 0.35f;

    public PlaceableItemType placeableItemType;
    public CraftableObject? craftableObject;
    public required Transform graphicRoot;

    /// <summary>Hides the object when it is completed, instead of showing it: for something that the work
    /// removes.</summary>
    public bool disableGraphicOnPlace;

    /// <summary>Raised when the scene begins, before anything is placed.</summary>
    public event Action? onInit;
    public event Action? onItemPlaced;
    public event Action<PlaceableItem>? onShowItem;

    public bool IsInit { get; private set; }
    public bool IsShowed { get; private set; }
    public bool IsPlaced { get; private set; }
    public bool IsPlacedWithSaves => craftableObject is { IsCompleteWithSaves: true };

    protected override void OnCreate()
    {
        IsInit = true;
        onInit?.Invoke();
        if (placeableItemType == PlaceableItemType.Craft && craftableObject is { IsCraftComplete: false } waiting)
        {
            graphicRoot.sceneObject.SetActive(disableGraphicOnPlace);
            waiting.onCraftCompleted += PlaceItem;
        }
        else
            PlaceItem();
    }

    protected override void OnEnable()
    {
        if (IsShowed)
            return;
        IsShowed = true;
        onShowItem?.Invoke(this);
    }

    public void ShowItem() => sceneObject.SetActive(true);
    public void HideItem() => sceneObject.SetActive(false);

    public void PlaceItem()
    {
        if (IsPlaced)
            return;
        IsPlaced = true;
        craftableObject?.SetComplete();
        graphicRoot.sceneObject.SetActive(!disableGraphicOnPlace);
        if (!disableGraphicOnPlace && !IsPlacedWithSaves)
        {
            var full = graphicRoot.LocalScale;
            graphicRoot.LocalScale = Vector3.Zero;
            graphicRoot.TweenScale(full, SecondsToGrow).SetEase(Ease.OutBack);
        }
        onItemPlaced?.Invoke();
    }
}
