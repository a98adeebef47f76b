using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Makes ground walkable that comes into being while the game runs. Whoever has just made a place asks for it.
/// A scene has one of these: with it goes all ground.</summary>
public sealed class NavmeshRuntimeUpdateService : Component
{
    readonly Dictionary<NavigationSurface, List<NavigationModifier>> modifiers = [];

    public bool updateOnAwake;

    /// <summary>None: those on its object.</summary>
    public List<NavigationSurface> surfaces = [];

    /// <summary>The first survey of a surface holds for good. Leave it off where more ground is to come.</summary>
    public bool cacheSources;

    /// <summary>A survey in the background has come to its end.</summary>
    public bool IsBuilt { get; private set; }

    protected override void OnCreate()
    {
        if (surfaces.Count == 0)
            surfaces.AddRange(sceneObject.Components.OfType<NavigationSurface>());
        foreach (var surface in surfaces)
            surface.Clear();
        if (updateOnAwake)
            UpdateNavmesh(Async: false);
    }

    protected override void OnDestroy() => NavigationWorld.Clear();

    /// <summary>At once, or within the next second or so.</summary>
    public void UpdateNavmesh(bool Async)
    {
        foreach (var surface in surfaces)
        {
            if (cacheSources && modifiers.ContainsKey(surface))
                continue;
            // Those found first stay the ones that count.
            if (!modifiers.TryGetValue(surface, out var known) || known.Count == 0)
                modifiers[surface] = known = [.. SceneManager.FindAll<NavigationModifier>()];
            if (Async)
                StartRoutine(BuildSlowly(surface, known));
            else
                surface.Build(known);
        }
    }

    IEnumerator<Wait> BuildSlowly(NavigationSurface surface, List<NavigationModifier> known)
    {
        yield return Wait.For(StartRoutine(surface.BuildInSlices(known)));
        IsBuilt = true;
    }
}
