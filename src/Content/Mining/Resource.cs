using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Upgrades.Buildings;

namespace Dunefall.Content.Mining;

/// <summary>Composes rocks, trees, wrecks and everything else that the hero can mine.</summary>
static class Resource
{
    /// <summary>Resources with at least this much health show a health bar.</summary>
    const float HealthWithBar = 20;

    /// <summary>Model of the boards that close a gap between two posts. All such gaps use it, so players recognise that
    /// it can be broken.</summary>
    internal const string Boards = "nailed_boards";

    /// <summary>Size of the boards' model, in metres.</summary>
    const float WidthOfBoards = 2.5f;
    const float DepthOfBoards = 0.5f;

    /// <summary>Lets a piece jump out in a high arc and bounce once on the ground.</summary>
    internal static readonly ResourceJumpSettings Hop = new()
    {
        Duration = 0.6f, JumpHeight = 1.2f, DropRadiusRange = new Vector2(1.1f, 1.9f),
        DropCurve =
            new Curve(new CurveKey(0, 0, 0, 1.33f), new CurveKey(0.75f, 1, 1.33f, -0.9f), new CurveKey(1, 1, 0.9f)),
    };

    internal static readonly BounceSettings Squash =
        new() { strenght = -0.12f, duration = 0.3f, vibrato = 10, elasticty = 0.6f, curve = Ease.Linear };

    /// <summary>Places a copy in the scene. Its state is saved under the template's name and <paramref name="name"/>,
    /// such as "Yard 3", so that name must be unique and must never change. The place may change in a later
    /// version.</summary>
    public static SceneObject Standing(this Template template, string name, float x, float z, float yaw = 0)
    {
        var copy = template.Compose();
        copy.transform.LocalPosition = new Vector3(x, 0, z);
        copy.transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        copy.Add(new SaveKeysGroup { groupKey = $"{template.Name} {name}" });
        return copy;
    }

    /// <summary>Composes a resource. Without <paramref name="pieces"/>, it falls as a whole and leaves nothing behind.
    /// A heap has no visible pieces and only gets smaller.</summary>
    public static SceneObject Compose(
        string model, Material material, CommonItem gives, int pickups,
        float health, int pieces, float radius, float back, bool isHeap)
    {
        var steps = new SceneObject("Steps");
        bool isWhole = pieces == 0;
        bool isFlat = model == Boards;
        var ground = new Vector3(2 * radius, 3, isFlat ? DepthOfBoards : 2 * radius);
        for (int i = 1; i <= Math.Max(pieces, 1); i++)
        {
            var piece = new SceneObject($"Piece {i}")
            {
                new ExtractableResource_Step { destructionFxName = material.HitEffect.Name }
            };
            if (!isHeap)
                piece.Add(new MeshView { model = isWhole ? model : $"{model}_{i}" });
            steps.Add(piece);
        }
        if (isFlat)
            steps.transform.LocalScale = new Vector3(ground.X / WidthOfBoards, 1, 1);
        var whole = new SceneObject("Whole") { steps };
        var rest = new SceneObject("Rest", active: false);
        if (!isWhole)
            rest.Add(new MeshView { model = model + "_rest" });
        var obstacle = new NavigationObstacle { size = ground };
        var resource = new ExtractableResource
        {
            element = gives, totalHealth = health, felledStateDuration = back,
            stepsParent = steps.transform, meshParent = whole.transform, navigationObstacle = obstacle,
        };
        var fall = new AudioSource();
        var breakSounds = material.BreakSounds;
        resource.onFelledNotLoaded += _ => fall.PlayOneShot(breakSounds.PickOther());
        var burst = new PlayFxFromService { fxKey = material.BreakEffect.Name };
        resource.onDamaged += ShowChips;
        resource.OnStepEnd += burst.PlayFX;
        // If the resource never comes back, its remains are gone after the next start.
        if (back > 0)
            resource.OnFall += () => rest.SetActive(true);
        else
            resource.onFelledNotLoaded += _ => rest.SetActive(true);
        if (isHeap)
            whole.Add(Dwindling(resource, model + "_1", pieces));
        var letOut = new DisableCollidersIfPlayerInside();
        resource.OnReset += () =>
        {
            rest.SetActive(false);
            letOut.StartCheck();
        };
        var standing = new SceneObject
        {
            resource,
            new ResourceDrops
            {
                totalDropCount = pickups, lastHitDropPercent = pieces > 1 ? 0.5f : 1, jumpSettings = Hop,
            },
            new ResourceLook { bounceSettings = Squash, dontPunchStepsParent = true },
            new ImpactSounds
            {
                impactSounds = material.HitSounds, step3Sounds = material.CrackSounds,
                rvImpactSounds = AudioClips.FindAll("hit_super"),
            },
            letOut,
            burst,
            fall,
            new GameplayZoneFadeEffect(),
            new TemplateSaveKeysContainer { keys = { [resource] = "resource" } },
            isFlat ? new BoxCollider { size = ground, center = new Vector3(0, ground.Y / 2, 0) }
                : new CapsuleCollider { radius = radius, height = 3 + 2 * radius, center = new Vector3(0, 1.5f, 0) },
            obstacle,
            whole,
            rest,
        };
        if (health >= HealthWithBar)
            standing.Add(Left(resource));
        return standing;
    }

    /// <summary>Composes the looks of a heap: the same model in smaller and smaller sizes, one for each
    /// piece.</summary>
    static SceneObject Dwindling(ExtractableResource resource, string model, int pieces)
    {
        const float smallest = 0.5f;
        var look = new EnableChildMesh();
        var sizes = new SceneObject("Sizes") { look };
        for (int i = 0; i < pieces; i++)
            sizes.Add(
                new SceneObject("Size",
                scale: float.Lerp(1, smallest, (float)i / (pieces - 1))) { new MeshView { model = model } });
        resource.OnStepEnd += look.OnStepDestructed;
        resource.OnReset += look.OnReset;
        resource.OnFall += () => sizes.SetActive(false);
        return sizes;
    }

    /// <summary>Composes the health bar, which appears at the first blow.</summary>
    internal static SceneObject Left(IProgressBarValue thing)
    {
        var bar = new Image();
        var group = new CanvasGroup();
        var nothing = new Label();
        return Ui.InWorld("Left", new Vector3(0, 3, 0), new Vector2(110, ProgressBar.Height), 0, group,
            new ProgressBarObserver
            {
                progressBarValue = thing, parent = group, valueText = nothing, text = "",
                hideType = ProgressBarObserver.HideType.ShowIfChanged, fillImage = bar, tweenValue = true,
            },
            StaysInSight.Told(
                ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Gold, Palette.GoldLip),
                Ui.Object("Text", Anchor.Fill, default, default, nothing)));
    }

    internal static void ShowChips(ExtractableResource resource)
    {
        if (resource.GetFirstAliveStep() is { } next)
            resource.Get<ResourceLook>()!.PlayAnimationHit(next.GetIndex(), next);
    }
}
