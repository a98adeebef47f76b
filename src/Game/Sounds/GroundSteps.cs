using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Steps ring on paving and are soft on soil. It sits beside the <see cref="CharacterMovements"/>.</summary>
public sealed class GroundSteps : Component
{
    /// <summary>What rises so high over the soil is built of stone.</summary>
    const float Step = 0.3f;

    CharacterMovements sounds = null!;

    public required AudioClip[] paving;
    public required AudioClip[] soil;

    protected override void OnCreate() => sounds = Get<CharacterMovements>()!;

    protected override void Update()
    {
        bool isPaved = transform.Position.Y > Step || Ground.Current?.IsPaved(transform.Position) == true;
        sounds.FootstepWalkClips = sounds.FootstepRunClips = isPaved ? paving : soil;
    }
}
