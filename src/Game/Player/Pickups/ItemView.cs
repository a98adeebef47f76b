using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.Pickups;

/// <summary>A piece of an item that flies to a building.</summary>
public sealed class ItemView : Component, IResourceView
{
    Tween? move;

    /// <summary>Flies the piece along an arc to a place. It ignores <paramref name="rotation"/> and
    /// <paramref name="lookAtRotation"/>: the caller turns the piece.</summary>
    public void MoveToCurved(Vector3 position, Quaternion rotation, bool lookAtRotation, float time, float height,
        Action? onComplete)
    {
        sceneObject.SetActive(true);
        move?.Kill();
        var start = transform.Position;
        var top = (start + position) / 2 + new Vector3(0, height, 0);
        move = Tweening.Virtual(0, 1, time,
            t => transform.Position = MathFunctions.GetQuadraticCoordinates(start, top, position, t), transform)
            .OnComplete(() => onComplete?.Invoke());
    }

    public void Destroy() => sceneObject.Destroy();

    /// <summary>Makes a model float up and down and turn without end.</summary>
    public static void Rotating(Transform graphic)
    {
        graphic.TweenMove(new Vector3(0, 0.5f, 0), 1.6f, isRelative: true).SetEase(Ease.Linear)
            .SetLoops(-1, LoopMode.Yoyo);
        graphic.TweenSpin(new Vector3(0, 360, 0), 4).SetEase(Ease.Linear).SetLoops(-1, LoopMode.Incremental);
    }
}
