using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Production;

/// <summary>Shows above a pile how full it is, and moves up when the pile gets higher.</summary>
public sealed class UICargo : Component
{
    const float RiseSeconds = 0.1f;
    const float RiseMetresPerLayer = 0.1f;

    Vector3 moveToLocalPosition;
    Vector3 velocity;
    ResourcesCargo Cargo => field ??= GetInParents<ResourcesCargo>()!;

    public bool updateHeight = true;

    /// <summary>Height above an empty pile, in metres.</summary>
    public float offsetY = 0.5f;

    /// <summary>Replaces the number when the pile is full.</summary>
    public required RectTransform maxText;
    public required Label countText;

    protected override void OnStart()
    {
        Cargo.onResourceAdded += OnActions;
        Cargo.onResourceRemove += OnActions;
        Cargo.onCapacityChanged += OnActions;
        Cargo.onMoveInsideCargo += OnActions;
        Cargo.onSlotsChanges += OnActions;
        OnActions();
    }

    protected override void Update()
    {
        if (updateHeight && Vector3.DistanceSquared(transform.LocalPosition, moveToLocalPosition) >= 1e-10f)
            transform.LocalPosition = Smooth.Damp(transform.LocalPosition, moveToLocalPosition, ref velocity,
                RiseSeconds, GameTime.deltaTime);
    }

    public void OnActions()
    {
        UpdateActiveSelf();
        UpdateCountText();
        UpdateLocalPosition();
    }

    public void UpdateActiveSelf()
    {
        bool isFull = Cargo.GetFreeSlotsCount() <= 0;
        maxText.sceneObject.SetActive(isFull);
        countText.sceneObject.SetActive(!isFull);
    }

    public void UpdateCountText() =>
        countText.text = $"{Cargo.count * Cargo.ResourceAmount}/{Cargo.capacity * Cargo.ResourceAmount}";

    public void UpdateLocalPosition()
    {
        if (updateHeight)
            moveToLocalPosition =
                transform.LocalPosition with { Y = Cargo.GetResourceHasMaxHeight() * RiseMetresPerLayer + offsetY };
    }
}
