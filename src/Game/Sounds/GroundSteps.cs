using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Makes the hero's steps ring on paving and sound soft on soil. It sits beside the
/// <see cref="CharacterMovements"/>.</summary>
public sealed class GroundSteps : Component
{
    /// <summary>Everything that rises this far above the soil counts as built of stone.</summary>
    const float StoneHeightMetres = 0.3f;

    CharacterMovements Sounds => field ??= Get<CharacterMovements>()!;

    public required AudioClip[] paving;
    public required AudioClip[] soil;

    protected override void Update()
    {
        bool isPaved = transform.Position.Y > StoneHeightMetres || Ground.Current?.IsPaved(transform.Position) == true;
        Sounds.FootstepWalkClips = Sounds.FootstepRunClips = isPaved ? paving : soil;
    }
}
