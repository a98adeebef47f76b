using Dunefall.Engine.Animation;

namespace Dunefall.Game.Sounds;

/// <summary>Plays a sound of effort every few strikes that the hero makes with a tool. It sits beside the
/// <see cref="CharacterMovements"/>.</summary>
public sealed class StrikeEffort : Component
{
    const int FewestStrikes = 2;
    const int MostStrikes = 4;

    int silentStrikes = FewestStrikes;

    protected override void OnCreate() => Get<Animator>()?.On(nameof(CharacterMovements.PlayWoodHit), Strike);

    void Strike()
    {
        if (silentStrikes-- > 0)
            return;
        silentStrikes = GameRandom.Range(FewestStrikes, MostStrikes + 1);
        Get<CharacterMovements>()!.PlayGetMovement();
    }
}
