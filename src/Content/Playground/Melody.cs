using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Spare.Quests.Steps;

namespace Dunefall.Content.Playground;

/// <summary>Spots on the ground that each play a note when the hero steps on them in the right order. Together they are
/// a tune.</summary>
static class Melody
{
    const float SpotMetres = 1.1f;
    const float ReachMetres = 0.6f;

    static readonly Vector3[] places =
        [new(-1.5f, 0, 0.9f), new(1.5f, 0, 0.3f), new(-1.5f, 0, -0.6f), new(1.5f, 0, -1.2f)];
    static readonly Colour silent = Colour.Hex("#35C6BE", 0.55f);
    static readonly Colour sung = Palette.Gold;

    public static SceneObject Compose(float x, float z)
    {
        var voice = new AudioSource();
        var paper = new ParticleEffect { kind = ParticleKind.Confetti, playOnEnable = false };
        var tune = new ConditionsSequence { conditionSets = new ConditionArray[places.Length] };
        tune.onValidated += () =>
        {
            paper.Play();
            voice.PlayOneShot(AudioClips.Find("jingle_tada"));
        };
        var melody = new SceneObject("Melody", at: new Vector3(x, 0, z))
        {
            voice, paper, tune, new TemplateSaveKeysContainer { keys = { [tune] = "Melody" } }
        };
        for (int i = 0; i < places.Length; i++)
        {
            var spot = new Decal { shape = SoftShape.Disc, size = new Vector2(SpotMetres), tint = silent };
            var tone = AudioClips.Find($"chime_{i + 1}");
            var place = new SceneObject($"Tone {i + 1}", at: places[i]) { spot };
            var stepped = new OnPlayerCloseToPoint { targetPoint = place.transform, distance = ReachMetres };
            stepped.OnComplete += () =>
            {
                spot.tint = sung;
                voice.PlayOneShot(tone);
            };
            tune.conditionSets[i] = new ConditionArray { Conditions = [stepped] };
            melody.Add(place);
        }
        return melody;
    }
}
