using Dunefall.Engine.Interface;

namespace Dunefall.Game.Spare.Interface.Widgets;

/// <summary>Keeps one rectangle as high as another.</summary>
public sealed class SyncRectHeight : Component
{
    public required RectTransform originalRect;
    public required RectTransform targetRect;

    public float offset;

    protected override void OnEnable() => Follow();
    protected override void Update() => Follow();

    void Follow()
    {
        float height = targetRect.Size.Y + offset;
        if (MathF.Round(height) != MathF.Round(originalRect.Size.Y))
            originalRect.sizeDelta.Y += height - originalRect.Size.Y;
    }
}
