using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lies on the sand above something buried, and sinks as the hero digs. It disappears once the buried thing is
/// uncovered.</summary>
public sealed class RestingOnSand : Component
{
    const float SinkingMetresPerSecond = 3;
    const float BareMetres = 0.12f;
    const float SecondsToDisappear = 0.3f;

    SandSurface? sand;

    /// <summary>Position of the buried thing, relative to this object.</summary>
    public required Vector3 marked;

    protected override void OnStart()
    {
        sand = SceneManager.Active.FindAll<SandSurface>().Find(IsBurying);
        sceneObject.SetActive(sand is not null);
        Rest(0);
    }

    protected override void Update()
    {
        Rest(transform.Position.Y - SinkingMetresPerSecond * GameTime.deltaTime);
        if (IsBurying(sand!))
            return;
        Enabled = false;
        transform.TweenScale(0, SecondsToDisappear).SetEase(Ease.InBack).OnComplete(() => sceneObject.SetActive(false));
    }

    bool IsBurying(SandSurface sand) => Height(sand, transform.Position + marked) > BareMetres;

    void Rest(float least) =>
        transform.Position =
            transform.Position with { Y = MathF.Max(least, sand is null ? 0 : Height(sand, transform.Position)) };

    /// <summary>Returns the height of the sand at a place, or 0 where there is none. The height of the field itself is
    /// included, because the last remains of a dune sink into the ground as a whole.</summary>
    static float Height(SandSurface sand, Vector3 place) =>
        sand == null || !sand.sceneObject.IsActive ? 0 : MathF.Max(0, sand.HeightAt(place) + sand.transform.Position.Y);
}
