using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Fills an image as far as another one, for bars made of several layers. If the image is shorter by an edge,
/// its filled part ends that edge earlier.</summary>
public sealed class SameFill : Component
{
    public required Image image;
    public required Image source;

    protected override void OnEnable() => Follow();
    protected override void LateUpdate() => Follow();

    void Follow()
    {
        float left = (1 - source.fillAmount) * source.Rect.Size.X;
        float own = image.Rect.Size.X;
        image.fillAmount = left < own ? 1 - left / own : 0;
    }
}
