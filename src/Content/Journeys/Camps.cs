using System;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Journeys;

/// <summary>What all camps share.</summary>
static class Camps
{
    /// <summary>Looks out of the sand behind the fence, from west to east, each sunk or raised by so much.</summary>
    public static SceneObject Beyond(params ReadOnlySpan<(string model, float y)> things)
    {
        const float west = -6.8f;
        const float apart = 5;
        const float south = -12.8f;
        var all = new SceneObject("Beyond");
        for (int i = 0; i < things.Length; i++)
            all.Add(Drowned.Thing(things[i].model, new(west + i * apart, things[i].y, south - i % 2 * 0.8f),
                yaw: 40 + i * 77));
        return all;
    }
}
