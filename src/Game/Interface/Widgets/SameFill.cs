using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Fills an image as far as another one, for bars made of several layers.</summary>
public sealed class SameFill : Component
{
    public required Image image;
    public required Image source;

    protected override void OnEnable() => Follow();
    protected override void LateUpdate() => Follow();

    void Follow() => image.fillAmount = source.fillAmount;
}
