using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Production;

/// <summary>Tells over a pile how much lies there, or that it is full, and rises with it.</summary>
public sealed class UICargo : Component
{
    const float SecondsToRise = 0.1f;
    const float RiseForEachLayer = 0.1f;

    Vector3 moveToLocalPosition;
    Vector3 velocity;
    ResourcesCargo cargo = null!;

    public bool updateHeight = true;

    /// <summary>Over the empty pile.</summary>
    public float offsetY = 0.5f;

    /// <summary>Takes the place of the number when the pile is full.</summary>
    public required RectTransform maxText;
    public required Label countText;

    protected override void OnStart()
    {
        cargo = GetInParents<ResourcesCargo>()!;
        cargo.onResourceAdded += OnActions;
        cargo.onResourceRemove += OnActions;
        cargo.onCapacityChanged += OnActions;
        cargo.onMoveInsideCargo += OnActions;
        cargo.onSlotsChanges += OnActions;
        OnActions();
    }

    protected override void Update()
    {
        if (updateHeight && Vector3.DistanceSquared(transform.LocalPosition, moveToLocalPosition) >= 1e-10f)
            transform.LocalPosition = Smooth.Damp(transform.LocalPosition, moveToLocalPosition, ref velocity,
                SecondsToRise, GameTime.deltaTime);
    }

    public void OnActions()
    {
        UpdateActiveSelf();
        UpdateCountText();
        UpdateLocalPosition();
    }

    public void UpdateActiveSelf()
    {
        bool isFull = cargo.GetFreeSlotsCount() <= 0;
        maxText.sceneObject.SetActive(isFull);
        countText.sceneObject.SetActive(!isFull);
    }

    public void UpdateCountText() =>
        countText.text = $"{cargo.count * cargo.ResourceAmount}/{cargo.capacity * cargo.ResourceAmount}";

    public void UpdateLocalPosition()
    {
        if (updateHeight)
            moveToLocalPosition =
                transform.LocalPosition with { Y = cargo.GetResourceHasMaxHeight() * RiseForEachLayer + offsetY };
    }
}
