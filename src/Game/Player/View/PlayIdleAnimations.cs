using Dunefall.Engine.Animation;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Figures;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Playing;

namespace Dunefall.Game.Player.View;

/// <summary>Makes a character do something now and then while it stands about, but not in the saddle of a
/// monowheel.</summary>
public sealed class PlayIdleAnimations : Component
{
    Animator Animator => field ??= GetInParents<IDiNode>()!.Get<Animator>()!;
    GameplayAttributes Attributes => field ??= GetInParents<GameplayAttributes>(includeInactive: true)!;

    /// <summary>Plays one of several animation states at random. Each of them has to end by itself.</summary>
    public required AnimationGenericRandomPlay animation;

    /// <summary>Played instead while the character looks to the camera, such as a greeting to the player.</summary>
    public AnimationGenericRandomPlay? towardsCamera;
    public bool useDelay = true;

    /// <summary>Shortest and longest pause between two animations, in seconds.</summary>
    public Vector2 delay = new(8, 12);

    protected override void OnEnable() => StartRoutine(PlayNowAndThen());

    protected override void OnDisable()
    {
        StopAllRoutines();
        animation.Stop();
        towardsCamera?.Stop();
    }

    IEnumerator<Wait> PlayNowAndThen()
    {
        while (true)
        {
            if (useDelay)
                yield return Wait.Seconds(GameRandom.Range(delay.X, delay.Y));
            if (!Attributes.HasTag(GameplayTag.CharacterInAction) && !Attributes.HasTag(GameplayTag.CharacterIsMoving)
                && !Attributes.HasTag(GameplayTag.Monowheel))
            {
                // The camera always looks north.
                var chosen = transform.Forward.Z < 0 && towardsCamera is not null ? towardsCamera : animation;
                chosen.Play(Animator);
                yield return Wait.Frame;
                while (Animator.IsAnimationPlaying(chosen.CurrentKey))
                    yield return Wait.Frame;
                chosen.Stop();
            }
            yield return Wait.Frame;
        }
    }
}
