using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>Lies on the sand and sinks with it as it is dug away.</summary>
public sealed class RestingOnSand : Component
{
    const float SinkingSpeed = 3;

    SandSurface? sand;

    protected override void OnStart()
    {
        foreach (var one in SceneManager.Active.FindAll<SandSurface>())
            if (one.HeightAt(transform.Position) > 0)
                sand = one;
        Rest(0);
        Enabled = sand is not null;
    }

    protected override void Update() => Rest(transform.Position.Y - SinkingSpeed * GameTime.deltaTime);

    void Rest(float least)
    {
        if (sand is not null)
            transform.Position = transform.Position with { Y = MathF.Max(least, sand.HeightAt(transform.Position)) };
    }
}
