using System.Linq;
using System.Runtime.CompilerServices;
using Dunefall.Game.Core.Levels;
using Xunit;

namespace Dunefall.Journeys.Tests;

/// <summary>Tests that scenes which the hero has left don't fill the memory.</summary>
public sealed class OldWorldTests : InGame
{
    [Fact]
    public void A_scene_that_the_hero_has_left_is_removed_from_memory()
    {
        var old = new List<(string name, List<WeakReference<SceneObject>> things)>();
        for (int day = 0; day < 2; day++)
            foreach (string name in (string[])[SceneNames.Home, SceneNames.Map, SceneNames.Farm, SceneNames.Home,
                SceneNames.Map, SceneNames.Station])
                Visit(name, old);
        old.RemoveAt(old.Count - 1);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Up to a tenth may stay: price panels refer to the last village until they belong to the next one.
        foreach (var (name, things) in old)
        {
            int left = things.Count(static thing => thing.TryGetTarget(out _));
            Assert.True(left * 10 < things.Count, $"{left} of {things.Count} things of {name} are still there.");
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Visit(string name, List<(string, List<WeakReference<SceneObject>>)> places)
    {
        SceneManager.Load(name);
        stage.Run(3);
        var things = SceneManager.Active.FindAll<Transform>(includeInactive: true);
        places.Add((name, things.ConvertAll(static one => new WeakReference<SceneObject>(one.sceneObject))));
    }
}
