using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Motion.Ragdolls;

namespace Dunefall.Content.Scenery;

/// <summary>Figures of straw that fall over when somebody runs into them, and get up again.</summary>
static class StrawFigures
{
    const float SecondsLimp = 3;

    static readonly AnimatorController swaying =
        new("people_clips") { layers = [new AnimatorLayer("Body") { states = [new("Stand", "idle_villager")] }] };

    /// <summary>The bones of a figure, each with a ball that stands for its limb: the radius of the ball, and its
    /// centre as seen from the joint, in metres.</summary>
    static readonly (string bone, float radius, Vector3 middle)[] limbs =
    [
        ("hips", 0.2f, new(0, 0.02f, 0)), ("spine", 0.24f, new(0, 0.2f, 0)), ("head", 0.36f, new(0, 0.34f, 0.04f)),
        ("arm_l", 0.09f, new(0.1f, -0.1f, 0)), ("forearm_l", 0.1f, new(0.14f, -0.14f, 0)),
        ("arm_r", 0.09f, new(-0.1f, -0.1f, 0)), ("forearm_r", 0.1f, new(-0.14f, -0.14f, 0)),
        ("leg_l", 0.1f, new(0, -0.08f, 0)), ("shin_l", 0.11f, new(0.01f, -0.16f, 0.02f)),
        ("leg_r", 0.1f, new(0, -0.08f, 0)), ("shin_r", 0.11f, new(-0.01f, -0.16f, 0.02f)),
    ];

    public static SceneObject Compose(float x, float z) => new("Straw Figures", at: new Vector3(x, 0, z))
    {
        Standing("Straw Figure 1", new Vector3(-2, 0, 0.4f), yaw: 165),
        Standing("Straw Figure 2", new Vector3(0.4f, 0, -0.6f), yaw: 185),
        Replaced("Straw Figure 3", new Vector3(2.6f, 0, 0.8f), yaw: 200),
    };

    /// <summary>Returns a figure that falls over and gets up by itself.</summary>
    public static SceneObject Standing(string name, Vector3 at, float yaw)
    {
        var figure = Figure(name, at, yaw, out var bones, out var bodies);
        var ragdoll = new AnimatedRagdoll
        {
            animator = figure.Get<Animator>()!, ragdollHips = bodies[0], ragdollBones = bodies,
            autoEnableDelay = 2.2f, blendCurve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1)),
        };
        var bump = Bump(push =>
        {
            ragdoll.EnableRagdoll();
            bones["spine"].Get<Rigidbody>()!.velocity += push;
        });
        // The figure stays on the ground while somebody stands in its place.
        bump.Get<Topples>()!.onCrowded += () =>
        {
            if (ragdoll.ragdollEnabled)
                ragdoll.EnableRagdoll();
        };
        var post = Stiffen(figure, bodies);
        ragdoll.onRagdollEnabled += () => post.SetActive(false);
        ragdoll.onRagdollDisabled += () => post.SetActive(true);
        figure.Add(ragdoll, bump);
        return figure;
    }

    /// <summary>Returns a figure that is replaced by a limp copy for a while when it falls over.</summary>
    static SceneObject Replaced(string name, Vector3 at, float yaw)
    {
        var figure = Figure("Figure", default, 0, out var bones, out var originals);
        var copy = Figure("Limp Copy", default, 0, out var limp, out var bodies);
        copy.Get<Animator>()!.Enabled = false;
        copy.SetActive(false);
        Stiffen(figure, originals);
        var whole = new SceneObject(name, at, yaw) { figure, copy };
        var ragdoll = new Ragdoll
        {
            ragdollParent = whole.transform, character = figure.transform, ragdoll = copy.transform,
            originalHip = bones["hips"].transform, ragdollHip = bodies[0],
            allCharacterBodyParts = [.. originals.Select(static body => body.transform)],
        };
        ragdoll.InitializeRagdoll();
        whole.Add(ragdoll);
        whole.Add(Bump(push =>
        {
            if (ragdoll.RagdollEnabled)
                return;
            ragdoll.EnableRagdoll();
            limp["spine"].Get<Rigidbody>()!.velocity += push;
            Tweening.CallAfter(SecondsLimp, ragdoll.DisableRagdoll, isUnscaled: false, target: ragdoll);
        }));
        return whole;
    }

    static SceneObject Figure(string name, Vector3 at, float yaw, out FigureBones bones, out Rigidbody[] bodies)
    {
        var figure = new SceneObject(name, at, yaw)
        {
            new Animator { controller = swaying }, new PeopleView { model = "straw_dummy" }, new BlobShadow()
        };
        var all = bones = FigureBones.AddTo(figure);
        foreach (var (bone, radius, middle) in limbs)
        {
            all[bone].layer = Layers.Villager;
            all[bone].Add(
                new SphereCollider { radius = radius, center = middle, material = new PhysicsMaterial(0.8f) });
        }
        bodies = [.. RagdollWizardStatic.CreateRagdoll(Array.ConvertAll(limbs, one => all[one.bone].transform),
            all["hips"].transform)];
        foreach (var body in bodies)
            body.isKinematic = true;
        return figure;
    }

    /// <summary>Switches off the limbs of a standing figure and returns a single post in their place, so that people
    /// who only lean on the figure feel something solid.</summary>
    static SceneObject Stiffen(SceneObject figure, Rigidbody[] limbs)
    {
        foreach (var limb in limbs)
            RagdollWizardStatic.Enable(limb, false);
        var post = new SceneObject("Post", layer: Layers.Villager)
        {
            new CapsuleCollider { radius = 0.25f, height = 2, center = Vector3.UnitY }
        };
        figure.Add(post);
        return post;
    }

    static SceneObject Bump(Action<Vector3> fall)
    {
        var source = new AudioSource();
        var sounds = AudioClips.FindAll("hit_plant");
        var straws = new ParticleEffect
        {
            kind = ParticleKind.Leaves with
            {
                Burst = 16,
                Size = 1.4f,
                Colours = [Colour.Hex("#FFE08A"), Colour.Hex("#E2B04A")]
            },
            playOnEnable = false,
        };
        var bump = new Topples();
        bump.onToppled += fall;
        bump.onToppled += _ =>
        {
            source.PlayOneShot(sounds[GameRandom.Range(0, sounds.Length)]);
            straws.Play();
        };
        return new SceneObject("Bump", at: new Vector3(0, 0.9f, 0), layer: Layers.Trigger)
        {
            bump,
            source,
            straws,
            new SphereCollider { radius = 0.55f, isTrigger = true },
        };
    }
}
