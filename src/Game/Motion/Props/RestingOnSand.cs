using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lies on the sand above something buried, and sinks as the hero digs, until it comes to rest on the
/// ground.</summary>
public sealed class RestingOnSand : Component
{
    const float SinkingMetresPerSecond = 3;

    /// <summary>Sand that isn't higher than this counts as none.</summary>
    const float BareMetres = 0.12f;

    SandSurface? sand;
    bool isOnGround;

    /// <summary>Returns whether there is room for the object on the ground. <see cref="onGround"/> waits for
    /// that.</summary>
    public Func<bool> hasRoom = static () => true;

    /// <summary>Raised when hardly any sand is left below the object. After a restart, that may be at once.</summary>
    public event Action? onGround;

    protected override void OnStart()
    {
        sand = SceneManager.Active.FindAll<SandSurface>().Find(one => Height(one) > BareMetres);
        Rest(0);
    }

    protected override void Update()
    {
        Rest(transform.Position.Y - SinkingMetresPerSecond * GameTime.deltaTime);
        if (isOnGround || transform.Position.Y > BareMetres || !hasRoom())
            return;
        isOnGround = true;
        onGround?.Invoke();
    }

    void Rest(float least) => transform.Position = transform.Position with { Y = MathF.Max(least, Height(sand)) };

    /// <summary>Returns the height of the sand below the object, or 0 where there is none. The height of the field
    /// itself is included, because the last remains of a dune sink into the ground as a whole.</summary>
    float Height(SandSurface? sand) => sand == null || !sand!.sceneObject.IsActive ? 0
        : MathF.Max(0, sand!.HeightAt(transform.Position) + sand.transform.Position.Y);
}
