using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Rooms;

/// <summary>A patch of plants that shoot up, each at its own moment and speed.</summary>
public sealed class ShowGrassMesh : Component
{
    IReadOnlyList<Renderer> renderers = [];

    public bool isShown = true;

    /// <summary>Shortest and longest delay of a plant, in seconds.</summary>
    public Vector2 startDelayRange = new(0, 0.4f);

    /// <summary>Shortest and longest time that a plant needs to grow, in seconds.</summary>
    public Vector2 durationRange = new(0.4f, 0.9f);

    protected override void OnCreate()
    {
        renderers = GetAllInChildren<Renderer>();
        if (!isShown)
            SetState(false);
    }

    public void SetState(bool state)
    {
        sceneObject.SetActive(state);
        foreach (var one in renderers)
            one.transform.LocalScale = state ? Vector3.One : Vector3.Zero;
    }

    public void Play()
    {
        sceneObject.SetActive(true);
        foreach (var one in renderers)
        {
            Tweening.KillOf(one.transform);
            one.transform.LocalScale = Vector3.Zero;
            one.transform.TweenScale(1, GameRandom.Range(durationRange.X, durationRange.Y)).SetDelay(
                GameRandom.Range(startDelayRange.X, startDelayRange.Y)).SetEase(Ease.OutBack);
        }
    }

    public void Wither()
    {
        foreach (var one in renderers)
        {
            Tweening.KillOf(one.transform);
            one.transform.TweenScale(0, durationRange.Y);
        }
    }
}
