using Dunefall.Content.Effects;
using Dunefall.Engine.Sound;

namespace Dunefall.Content.Mining;

/// <summary>Sounds and effects of a material when it is struck. <paramref name="Crack"/> is heard while the last piece
/// still stands, and <paramref name="Break"/> when it falls.</summary>
public sealed record Material(Template HitEffect, Template BreakEffect, string Hit, string Crack, string? Break = null)
{
    public static readonly Material
        Wood = new(EffectList.WoodHit, EffectList.WoodBreak, "hit_wood", "crack_wood", "break_wood"),
        Stone = new(EffectList.StoneHit, EffectList.StoneBreak, "hit_stone", "crack_stone", "break_stone"),
        Iron = new(EffectList.StoneHit, EffectList.StoneBreak, "hit_iron", "crack_iron", "break_iron"),
        Sand = new(EffectList.SandHit, EffectList.Dust, "hit_sand", "hit_sand");

    public AudioClip[] HitSounds => AudioClips.FindAll(Hit);
    public AudioClip[] CrackSounds => AudioClips.FindAll(Crack);
    public AudioClip[] BreakSounds => Break is null ? [] : AudioClips.FindAll(Break);
}
