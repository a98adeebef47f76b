using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Interface.Widgets;

/// <summary>Lets an element glide to its place in a row. The row arranges an invisible placeholder, which leaves the
/// row while the element is inactive.</summary>
public sealed class LayoutElementSmoothFollow : Component
{
    const float FollowSeconds = 0.1f;

    Vector2 refVelocity;

    public required HorizontalLayout layout;

    /// <summary>The placeholder, a child of the row.</summary>
    public required LayoutElement layoutElement;
    public required RectTransform smoothTarget;

    RectTransform Place => (RectTransform)layoutElement.transform;

    protected override void OnStart()
    {
        layout.Rebuild();
        if (smoothTarget.Parent != Place.Parent)
            smoothTarget.SetParent(Place.Parent);
        smoothTarget.anchoredPosition = Place.anchoredPosition;
    }

    protected override void LateUpdate()
    {
        layout.Rebuild();
        smoothTarget.anchoredPosition = Smooth.Damp(smoothTarget.anchoredPosition, Place.anchoredPosition,
            ref refVelocity,
            FollowSeconds,
            GameTime.deltaTime);
        layoutElement.ignoreLayout = !smoothTarget.sceneObject.IsActive;
    }
}
