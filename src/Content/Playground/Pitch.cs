using System.Linq;
using Dunefall.Content.People;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Spare.Core.Contacts;

namespace Dunefall.Content.Playground;

/// <summary>A football pitch: the hero kicks a tumbleweed through an arch that a scarecrow guards.</summary>
sealed class Pitch : Component
{
    const float BallRadiusMetres = 0.42f;
    const float KickMetresPerSecond = 6.5f;
    const float LiftMetresPerSecond = 2.2f;
    const float LoudMetresPerSecond = 2;
    const float KeeperReachMetres = 1.3f;
    const float KeeperMetresPerSecond = 1.2f;
    const float SecondsToNext = 1.5f;

    static readonly Vector3 middle = new(0, 1.5f, -4);
    static readonly Vector3 goal = new(0, 0, 0.9f);

    readonly Rigidbody weed = new() { useGravity = true, mass = 0.2f };
    readonly Rigidbody keeper = new() { isKinematic = true };
    readonly SphereCollider ball = new() { radius = BallRadiusMetres, material = new PhysicsMaterial(0.4f) };
    readonly AudioSource source = new();
    readonly ParticleEffect confetti = new() { kind = ParticleKind.Confetti, playOnEnable = false };
    readonly Animator fan = new() { controller = VillagerAnimations.For(Manner.Pip) };
    float wanted;
    bool isOver;

    public static SceneObject Compose(float x, float z)
    {
        var game = new Pitch();
        var touch = new ContactHandler();
        touch.onContactEnter += game.Touch;
        var eyes = new SphereSweepHandler
        {
            offset = new Vector3(0, BallRadiusMetres, -0.6f), direction = -Vector3.UnitZ,
            radius = 1.6f, distance = 4, sphereCastRefreshRate = 0.15f,
        };
        eyes.onSphereSweep += seen => game.LookFor(seen!);
        var net = new BoxOverlapHandler { boundsOffset = goal with { Y = 1 }, boundsSize = new Vector3(3.4f, 2, 0.5f) };
        net.onBoxOverlap += found => game.Count(found!);
        var grass = new SphereOverlapHandler
        {
            offset = middle with { Y = 0 }, radius = 7, sphereCastRefreshRate = 1, returnNull = true
        };
        grass.onSphereOverlap += game.FetchBall;
        return new SceneObject("Pitch", at: new Vector3(x, 0, z))
        {
            game, net, grass,
            Prop.Plain("ruin_arch", 0, 0, scale: 1.4f), Prop.Post(-2.1f, 0, 0.4f), Prop.Post(2.1f, 0, 0.4f),
            new SceneObject("Tumbleweed", at: middle)
            {
                game.weed,
                game.ball,
                touch,
                game.source,
                new MeshView { model = "tumbleweed", isStatic = false },
                new BlobShadow { radius = BallRadiusMetres },
            },
            new SceneObject("Keeper", at: new Vector3(0, 0, -0.4f), yaw: 180, layer: Layers.Wall)
            {
                game.keeper,
                new MeshView { model = "scarecrow", isStatic = false },
                new BlobShadow(),
                new BoxCollider { size = new Vector3(0.5f, 2, 0.4f), center = new Vector3(0, 1, 0) },
            },
            new SceneObject("Eyes") { eyes },
            new SceneObject("Confetti", at: new Vector3(0, 2.4f, -0.4f)) { game.confetti },
            new SceneObject("Fan", at: new Vector3(4, 0, -0.8f), yaw: 215, layer: Layers.Wall)
            {
                game.fan,
                new PeopleView { model = Manner.Pip.Model },
                new BlobShadow(),
                new CapsuleCollider { radius = 0.35f, height = 1.8f, center = new Vector3(0, 0.9f, 0) },
            },
        };
    }

    /// <summary>Moves the keeper towards the ball. He is slow, so that the hero has a chance.</summary>
    protected override void OnStep()
    {
        float offset = wanted - (keeper.Position.X - transform.Position.X);
        keeper.velocity =
            new Vector3(Math.Clamp(offset / GameTime.stepTime, -KeeperMetresPerSecond, KeeperMetresPerSecond), 0, 0);
    }

    void Touch(Contact contact)
    {
        if (contact.Other.sceneObject.tag == "Player")
        {
            var away = (weed.Position - contact.Other.transform.Position) with { Y = 0 };
            weed.velocity = Vector3.Normalize(away) * KickMetresPerSecond + new Vector3(0, LiftMetresPerSecond, 0);
            source.PlayOneShot(AudioClips.FindAll("kick")[0]);
        }
        else if (weed.velocity.Length() > LoudMetresPerSecond)
            source.PlayOneShot(AudioClips.FindAll("hit_plant")[0]);
    }

    void LookFor(RayHit[] seen)
    {
        foreach (var hit in seen)
            if (hit.Collider == ball)
                wanted = Math.Clamp(weed.Position.X - transform.Position.X, -KeeperReachMetres, KeeperReachMetres);
    }

    void Count(Collider[] found)
    {
        if (isOver || !found.Contains(ball))
            return;
        isOver = true;
        confetti.Play();
        source.PlayOneShot(AudioClips.Find("jingle_tada"));
        fan.CrossFade("Cheer", 0.15f);
        this.DelayCall(SecondsToNext, Restart);
    }

    void FetchBall(Collider[]? found)
    {
        if (!isOver && found?.Contains(ball) != true)
            Restart();
    }

    void Restart()
    {
        isOver = false;
        weed.Position = transform.Point(middle);
        weed.velocity = weed.angularVelocity = Vector3.Zero;
    }
}
