using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Makes ground walkable that appears during the game. Call <see cref="UpdateNavmesh"/> after creating new
/// ground. A scene has only one of these components, and all walkable ground disappears with it.</summary>
public sealed class NavmeshRuntimeUpdateService : Component
{
    readonly Dictionary<NavigationSurface, List<NavigationModifier>> modifiers = [];
    readonly HashSet<NavigationSurface> surveyed = [];

    public bool updateOnAwake;

    /// <summary>The surfaces to update. If there are none, those on this object are used.</summary>
    public List<NavigationSurface> surfaces = [];

    /// <summary>Surveys each surface only once. Leave this off in scenes where ground is added later.</summary>
    public bool cacheSources;

    /// <summary>True once a survey in the background has finished.</summary>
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

    /// <summary>Surveys all surfaces, either at once or, with <paramref name="Async"/>, in the background within about
    /// a second.</summary>
    public void UpdateNavmesh(bool Async)
    {
        foreach (var surface in surfaces)
        {
            if (cacheSources && surveyed.Contains(surface))
            {
                IsBuilt |= Async;
                continue;
            }
            // Later surveys use the modifiers that the first one has found.
            if (!modifiers.TryGetValue(surface, out var known) || known.Count == 0)
                modifiers[surface] = known = [.. SceneManager.FindAll<NavigationModifier>()];
            if (Async)
                StartRoutine(BuildSlowly(surface, known));
            else
            {
                surface.Build(known);
                surveyed.Add(surface);
            }
        }
    }

    IEnumerator<Wait> BuildSlowly(NavigationSurface surface, List<NavigationModifier> known)
    {
        yield return Wait.For(StartRoutine(surface.BuildInSlices(known)));
        surveyed.Add(surface);
        IsBuilt = true;
    }
}
