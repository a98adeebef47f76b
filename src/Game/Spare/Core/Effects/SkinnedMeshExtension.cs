using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Spare.Core.Effects;

/// <summary>Animates the blend shapes of a mesh.</summary>
public static class SkinnedMeshExtension
{
    /// <summary>Changes the weight of a blend shape gradually to <paramref name="value"/>, which goes from 0 to
    /// 100.</summary>
    public static Tween TweenBlendShape(this BlendShapes mesh, int shapeID, float value, float duration) =>
        Tweening.Virtual(mesh.GetWeight(shapeID), value, duration, weight => mesh.SetWeight(shapeID, weight),
            target: mesh);
}
