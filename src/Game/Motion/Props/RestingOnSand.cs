using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lies on the sand beside something buried, and sinks as it is dug away. Once that lies bare nobody needs it
/// any more.</summary>
public sealed class RestingOnSand : Component
{
    const float SinkingSpeed = 3;
    const float Bare = 0.12f;
    const float SecondsToGo = 0.3f;

    SandSurface? sand;

    /// <summary>Where the buried thing is, as seen from here.</summary>
    public required Vector3 marked;

    protected override void OnStart()
    {
        sand = SceneManager.Active.FindAll<SandSurface>().Find(IsBurying);
        sceneObject.SetActive(sand is not null);
        Rest(0);
    }

    protected override void Update()
    {
        Rest(transform.Position.Y - SinkingSpeed * GameTime.deltaTime);
        if (IsBurying(sand!))
            return;
        Enabled = false;
        transform.TweenScale(0, SecondsToGo).SetEase(Ease.InBack).OnComplete(() => sceneObject.SetActive(false));
    }

    bool IsBurying(SandSurface sand) => Height(sand, transform.Position + marked) > Bare;

    void Rest(float least) =>
        transform.Position =
            transform.Position with { Y = MathF.Max(least, sand is null ? 0 : Height(sand, transform.Position)) };

    /// <summary>What is left of a dune sinks into the ground as a whole.</summary>
    static float Height(SandSurface sand, Vector3 place) =>
        sand == null || !sand.sceneObject.IsActive ? 0 : MathF.Max(0, sand.HeightAt(place) + sand.transform.Position.Y);
}
