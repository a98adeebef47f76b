using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Motion.Props;

/// <summary>Makes a bird fly away when the hero comes near. It returns later, once the hero is far enough
/// away.</summary>
public sealed class Shy : Component
{
    const string Flies = "Fly";

    Animator? animator;
    Vector3 home;
    Vector3 away;
    double returns;
    bool isFlying;

    /// <summary>Metres from the hero at which the bird takes off.</summary>
    public float distance = 3.4f;

    /// <summary>Seconds for which the bird stays away at least.</summary>
    public float seconds = 40;

    /// <summary>Speed of the bird in metres per second.</summary>
    public float speed = 5;

    public required AudioSource source;
    public required AudioClip[] wings;

    /// <summary>Raised with true when the bird takes off, and with false when it is back.</summary>
    public event Action<bool>? onFlight;

    protected override void OnCreate() => animator = Get<Animator>();

    protected override void Update()
    {
        if (AudioListener.Position is not { } hero)
            return;
        if (!isFlying)
            home = transform.Position;
        var fromHero = (home - hero) with { Y = 0 };
        if (isFlying)
            FlyOn(fromHero.Length());
        else if (fromHero.Length() < distance)
            TakeOff(fromHero);
    }

    void TakeOff(Vector3 fromHero)
    {
        away = Vector3.Normalize(fromHero + new Vector3(0.01f, 0, 0.01f)) + new Vector3(0, 0.8f, 0);
        returns = GameTime.time + seconds;
        transform.Rotation = Angles.Look(away with { Y = 0 });
        Fly(true);
        source.PlayOneShot(wings.PickOther());
    }

    /// <summary>Flies on for as long as the bird is away. If it stopped, it could hang in the air right in front of the
    /// camera.</summary>
    void FlyOn(float heroFromHome)
    {
        transform.Position += speed * GameTime.deltaTime * away;
        if (GameTime.time <= returns || heroFromHome <= 3 * distance)
            return;
        transform.Position = home;
        Fly(false);
    }

    void Fly(bool isOff)
    {
        isFlying = isOff;
        animator?.SetBool(Flies, isOff);
        onFlight?.Invoke(isOff);
    }
}
