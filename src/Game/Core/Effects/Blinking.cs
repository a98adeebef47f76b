using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Effects;

/// <summary>Lets a thing blink for as long as it is on.</summary>
public sealed class Blinking : Component
{
    const float Strength = 0.5f;
    const float Seconds = 0.5f;

    readonly List<Tween> tweens = [];

    protected override void OnEnable() =>
        tweens.AddRange(GetAllInChildren<MeshView>().ConvertAll(static mesh =>
            TweenUtilities.BlinkMaterials(mesh, Strength, Seconds, blinksCount: -1, Colour.White)));

    protected override void OnDisable()
    {
        foreach (var tween in tweens)
            tween.Kill();
        tweens.Clear();
    }
}
