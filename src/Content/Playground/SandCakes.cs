using Dunefall.Content.Effects;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Spare.Core.Contacts;
using Dunefall.Game.Spare.Core.Culling;
using Dunefall.Game.Spare.Core.Effects;
using Dunefall.Game.Spare.Core.Levels;
using Dunefall.Game.Spare.Core.Pools;

namespace Dunefall.Content.Playground;

/// <summary>Sand cakes that the hero can trample. When all of them are flat, the next level begins with cakes in other
/// places.</summary>
sealed class SandCakes : Component
{
    const int ClodsOfCake = 6;
    const float ClodSeconds = 1.2f;
    const float SecondsToNext = 1.4f;
    const string Clods = "clods";
    const string Whole = "sand cake";
    const string Trampled = "trampled sand cake";

    static readonly Vector2[][] stages =
    [
        [new(-1.6f, 0), new(0, 0), new(1.6f, 0)],
        [new(-1.7f, -0.7f), new(-0.6f, 0.6f), new(0.6f, -0.7f), new(1.7f, 0.6f)],
        [new(0, 1.5f), new(1.5f, 0.4f), new(0.9f, -1.3f), new(-0.9f, -1.3f), new(-1.5f, 0.4f)],
    ];

    readonly HashSet<SceneObject> standing = [];
    readonly AudioSource source = new();
    readonly PoolManager pool = new()
    {
        pools = new()
        {
            [Clods] = new()
            {
                PoolTemplate = new("Clod",
                    static () => new SceneObject { new MeshView { model = "sand_clod", isStatic = false } }),
                poolSize = 5 * ClodsOfCake,
                instantlyFilledCount = ClodsOfCake, fillDelay = 0.1f, fillCountToDelay = 4,
            },
        },
    };

    readonly TemplateLevelLoader levels = new()
    {
        loadAtCreation = true,
        stagesDatabase = new()
        {
            name = "Sand Cakes",
            levelsPacks =
            [
                new()
                {
                    templatesLevelData = Array.ConvertAll(
                        stages, static stage =>
                            new TemplateLevelData { templatePath = $"Resources/{PathOf(stage)}.template" }),
                },
            ],
        },
    };

    public static SceneObject Compose(float x, float z)
    {
        SandForm.Make(Whole, (0.3f, 0.5f), (0.4f, 0.5f), (0.44f, 0.46f), (0.54f, 0.06f), (0.62f, 0));
        SandForm.Make(Trampled, (0.3f, 0.05f), (0.5f, 0.1f), (0.62f, 0.11f), (0.78f, 0.04f), (0.88f, 0));
        var game = new SandCakes();
        game.levels.stagesDatabase.Enable();
        foreach (var stage in stages)
            Resources.Register(PathOf(stage), () => new Template("Cakes", () =>
            {
                var cakes = new SceneObject(at: new Vector3(x, 0, z));
                foreach (var place in stage)
                    cakes.Add(game.Cake(place));
                return cakes;
            }));
        return new SceneObject("Sand Cakes", at: new Vector3(x, 0, z))
        {
            game, game.source, game.pool, game.levels, new ObjectCulling(), Windmill(2.6f, 1.1f)
        };
    }

    static string PathOf(Vector2[] stage) => $"Playground/Cakes {Array.IndexOf(stages, stage) + 1}";

    SceneObject Cake(Vector2 place)
    {
        var touch = new TriggerZoneHandler { filterType = FilterType.tag, tagName = "Player" };
        var view = new MeshView { model = Whole, isStatic = false };
        var shape = new BlendShapes { view = view, shapes = [Trampled] };
        var cake = new SceneObject("Cake", at: new Vector3(place.X, 0, place.Y), layer: Layers.Trigger)
        {
            touch, new VisualEffectPoolSpawner { template = EffectList.SandHit },
            new CapsuleCollider { radius = 0.5f, height = 3, isTrigger = true },
            view, shape, new SetBlendShapeOnActive { target = shape, enableValue = 0, disableValue = 100 },
        };
        touch.onZoneEnter += _ => Trample(cake);
        standing.Add(cake);
        return cake;
    }

    void Trample(SceneObject cake)
    {
        if (!standing.Remove(cake))
            return;
        cake.Get<SetBlendShapeOnActive>()!.Enabled = false;
        cake.transform.TweenPunchScale(new Vector3(0.25f, 0, 0.25f), 0.3f, vibrato: 3);
        cake.Get<VisualEffectPoolSpawner>()!.PlayImpact();
        source.PlayOneShot(AudioClips.FindAll("hit_sand").PickOther());
        for (int i = 0; i < ClodsOfCake; i++)
            Throw(cake.transform.Position);
        if (standing.Count > 0)
            return;
        source.PlayOneShot(AudioClips.Find("jingle_tada"));
        levels.CompleteLevel();
        this.DelayCall(SecondsToNext, GoOn);
    }

    void Throw(Vector3 from)
    {
        if (pool.CreateFast(Clods, from + new Vector3(0, 0.4f, 0), Angles.FromEuler(0, GameRandom.Range(0, 360f), 0))
            is not { } clod)
            return;
        clod.transform.TweenJump(from + GameRandom.OnCircle() * GameRandom.Range(0.8f, 1.5f), height: 0.9f, hops: 1,
            duration: 0.5f);
        this.DelayCall(ClodSeconds, () => pool.DisableFast(Clods, clod));
    }

    void GoOn()
    {
        User.GetData().SaveData();
        UIManager.GetModule<UITransition>()!.FadeIn(delay: 0, onComplete: levels.LoadNextLevel);
    }

    /// <summary>Makes a toy windmill that turns only while the camera sees it.</summary>
    static SceneObject Windmill(float x, float z)
    {
        var turning = new Turning();
        var seen = new CullActionGroup { bounds = new Bounds(new Vector3(0, 0.5f, 0), new Vector3(0.8f)) };
        seen.OnCullInverseEditorEvent += isSeen => turning.Enabled = isSeen;
        return new SceneObject("Toy Windmill", at: new Vector3(x, 0, z), scale: 1.6f)
        {
            seen, new MeshView { model = "site_peg" },
            new SceneObject("Wheel", at: new Vector3(0, 0.66f, -0.12f), scale: 0.2f)
            {
                turning, new MeshView { model = "windmill_wheel", isStatic = false }
            },
        };
    }
}
