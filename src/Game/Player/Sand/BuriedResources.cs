using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Sand;

/// <summary>Keeps everything that can be mined in a sand field untouchable until no sand lies on it any more. This
/// component has to be on the field's object.</summary>
public sealed class BuriedResources : Component
{
    /// <summary>Sand on a resource that isn't higher than this doesn't matter.</summary>
    const float TraceMetres = 0.12f;

    /// <summary>Metres from a chest's centre to its front and to its sides. Only the middle of the front and one of its
    /// corners have to be free of sand, because a player who sees a chest wants to open it, even if sand still leans on
    /// its back or lies in front of the other corner.</summary>
    const float FrontMetres = 0.4f;

    /// <summary>With less sand than this on it, a resource looks free to the player.</summary>
    const float KneeMetres = 0.6f;

    /// <summary>Distance from which the hero would strike a resource.</summary>
    const float ReachMetres = 2.6f;

    const float SecondsBetweenChecks = 0.17f;

    static readonly Vector3 front = new(0, 0, -FrontMetres);
    static readonly Vector3 corner = new(FrontMetres, 0, 0);

    readonly List<ExtractableResource> buried = [];
    SandSurface Surface => field ??= Get<SandSurface>()!;
    SandPlaneGameplay Gameplay => field ??= Get<SandPlaneGameplay>()!;
    ExtractableResource? explained;

    protected override void OnStart()
    {
        var plane = Get<SandPlane>()!;
        foreach (var resource in World.actualWorld!.GetAllInChildren<ExtractableResource>(includeInactive: true))
        {
            var place = transform.InversePoint(resource.transform.Position);
            if (place.X < 0 || place.Z < 0 || place.X > plane.sizeX || place.Z > plane.sizeZ)
                continue;
            resource.LockExtraction.Add(this);
            buried.Add(resource);
        }
        Gameplay.OnCleaned += () => Release(all: true);
        Gameplay.OnCleaning += () => Release(all: false);
    }

    protected override void Update()
    {
        if (!TimeStaticService.Every(SecondsBetweenChecks) || !DiNodeExternal.TryGet(out PlayerRoot? hero))
            return;
        // A player who tries again, perhaps from another side, gets the answer again.
        if (explained is not null && (User.GetInput().JoystickDirection != default || !IsBeside(hero, explained)))
            explained = null;
        if (explained is not null || !NotYet.CanTell(hero))
            return;
        foreach (var one in buried)
            if (one.IsActiveAndEnabled && IsBeside(hero, one) && WaitsForAll(one) && LiesBelow(KneeMetres, one))
            {
                explained = one;
                Explain(hero);
                return;
            }
    }

    static bool IsBeside(PlayerRoot hero, ExtractableResource one) =>
        Vector3.Distance(one.transform.Position, hero.transform.Position) < ReachMetres;

    /// <summary>Tells the player why the hero can't strike yet, and how much of the sand is cleared.</summary>
    void Explain(PlayerRoot hero) => NotYet.Tell(
        hero.transform.Position,
        LocalizationConfig.GetLocalizationFromKey("sand_first", "Clear the sand"),
        Numbers.Share(Gameplay.CleaningProgressWithoutThreshold),
        hero.GetInChildren<Player_DiggingSand>()?.requiredTool.GetIcon(Gameplay.ToolRequiredLevel));

    void Release(bool all)
    {
        for (int i = buried.Count - 1; i >= 0; i--)
            if (all || !WaitsForAll(buried[i]) && LiesBelow(TraceMetres, buried[i]))
            {
                buried[i].LockExtraction.Remove(this);
                buried.RemoveAt(i);
            }
    }

    /// <summary>Returns whether a resource waits until the whole field is clean. This is true for whatever buries a
    /// villager, because a freed villager couldn't follow the hero through sand.</summary>
    static bool WaitsForAll(ExtractableResource resource) =>
        resource.resourceType != ResourceType.Chest && resource.felledStateDuration <= 0;

    bool LiesBelow(float height, ExtractableResource resource)
    {
        var middle = resource.transform.Position + front;
        return IsLow(middle) && (IsLow(middle - corner) || IsLow(middle + corner));

        bool IsLow(Vector3 place) => Surface.HeightAt(place) <= height;
    }
}
