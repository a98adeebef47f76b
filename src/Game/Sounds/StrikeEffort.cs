using Dunefall.Engine.Animation;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Sounds;

/// <summary>Every few strikes the hero is heard, as they cost him some effort. It sits beside the
/// <see cref="CharacterMovements"/>.</summary>
public sealed class StrikeEffort : Component
{
    const int Fewest = 2;
    const int Most = 4;

    int silentStrikes = Fewest;

    protected override void OnCreate() => Get<Animator>()?.On(nameof(CharacterMovements.PlayWoodHit), Strike);

    void Strike()
    {
        if (silentStrikes-- > 0)
            return;
        silentStrikes = GameRandom.Range(Fewest, Most + 1);
        Get<CharacterMovements>()!.PlayGetMovement();
    }
}
