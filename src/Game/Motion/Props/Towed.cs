using System;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>Rolls behind whoever pulls it, as a cart does.</summary>
public sealed class Towed : Component
{
    /// <summary>In metres, from its middle to whoever pulls it.</summary>
    public float shaft = 1.9f;

    public Transform? puller;

    /// <summary>Where it is unhitched, when the other one is so near.</summary>
    public Transform? home;
    public float near = 0.6f;
    public event Action? onHome;

    protected override void LateUpdate()
    {
        if (puller is null)
            return;
        var way = (puller.Position - transform.Position) with { Y = 0 };
        if (way.Length() - shaft is > 0 and var slack)
        {
            transform.Position += Vector3.Normalize(way) * slack;
            transform.LookAt(puller.Position with { Y = transform.Position.Y });
        }
        if (home is null || Vector3.Distance(puller.Position, home.Position) > near)
            return;
        puller = null;
        onHome?.Invoke();
    }
}
