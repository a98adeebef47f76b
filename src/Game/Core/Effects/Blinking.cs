using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Effects;

/// <summary>Makes all meshes of its object blink while this component is enabled.</summary>
public sealed class Blinking : Component
{
    const float Strength = 0.5f;
    const float BlinkSeconds = 0.5f;

    readonly List<Tween> tweens = [];

    protected override void OnEnable() =>
        tweens.AddRange(GetAllInChildren<MeshView>().ConvertAll(static mesh =>
            TweenUtilities.BlinkMaterials(mesh, Strength, BlinkSeconds, blinksCount: -1, Colour.White)));

    protected override void OnDisable()
    {
        foreach (var tween in tweens)
            tween.Kill();
        tweens.Clear();
    }
}
