using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// Steps ring on paving and are soft on soil. It sits beside the <see cref="CharacterMovements"/>.
public sealed class GroundSteps : Component
{
    CharacterMovements sounds = null!;

    public required AudioClip[] paving, soil;

    protected override void OnCreate() => sounds = Get<CharacterMovements>()!;

    protected override void Update() =>
        sounds.FootstepWalkClips = sounds.FootstepRunClips = Ground.Current?.IsPaved(transform.Position) == true ? paving : soil;
}
