using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.View;

/// Who stands about for long finds something to do: now and then one of these states plays once.
public sealed class PlayIdleAnimations : Component
{
    const float SecondsToFade = 0.25f;

    Animator animator = null!;
    GameplayAttributes attributes = null!;

    public required string[] states;
    public bool useDelay = true;

    /// The shortest and the longest pause, in seconds.
    public Vector2 delay = new(8, 12);

    protected override void OnCreate()
    {
        animator = GetInParents<IDiNode>()!.Get<Animator>()!;
        attributes = GetInParents<GameplayAttributes>(includeInactive: true)!;
    }

    protected override void OnEnable() => StartRoutine(PlayNowAndThen());
    protected override void OnDisable() => StopAllRoutines();

    IEnumerator<Wait> PlayNowAndThen()
    {
        while (true)
        {
            if (useDelay)
                yield return Wait.Seconds(GameRandom.Range(delay.X, delay.Y));
            if (!attributes.HasTag(GameplayTag.CharacterInAction) && !attributes.HasTag(GameplayTag.CharacterIsMoving))
            {
                string state = states[GameRandom.Range(0, states.Length)];
                animator.CrossFade(state, SecondsToFade);
                yield return Wait.Frame;
                while (IsPlaying(state))
                    yield return Wait.Frame;
            }
            yield return Wait.Frame;
        }
    }

    /// Until it has played through once or has been left.
    bool IsPlaying(string state)
    {
        var now = animator.IsInTransition() ? animator.Next() : animator.Current();
        return now.Name == state && now.NormalisedTime < 1;
    }
}
