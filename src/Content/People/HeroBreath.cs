using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.People;

/// <summary>Lets the hero swim, and lets him run once he has walked on for a while.</summary>
static class HeroBreath
{
    /// <summary>Factor by which the hero runs faster than he walks.</summary>
    const float RunningFactor = 1.4f;

    const float SecondsToRun = 1.5f;
    const float SecondsPerStroke = 0.6f;

    static readonly ParticleKind dust =
        ParticleKind.DustPuffs with { Burst = 3, Life = 0.7f, Size = 0.42f, Growth = 2, Outwards = 0.5f };
    static readonly ParticleKind puff = ParticleKind.DustPuffs with
    {
        Burst = 2,
        Size = 0.2f,
        Growth = 2.4f,
        Outwards = 0.3f,
        Colours = [Colour.White],
    };

    public static void AddTo(SceneObject hero)
    {
        var behind = Cloud(dust);
        var air = Cloud(puff);
        var mouth = new AudioSource();
        hero.GetInChildren<Animator>(includeInactive: true)!.On("ThrowDust", behind.Play);
        hero.Add(new SceneObject("Breath")
        {
            new SwimmingInfo(),
            new BehaviourContainer
            {
                behaviours =
                [
                    new(new SwimmingBehaviour(), Enabled: false),
                    new(
                        new SprintBehaviour
                        {
                            movementModule = hero.Get<MovementEngine>()!,
                            sprintSpeedFactor = RunningFactor, sprintStartDelay = SecondsToRun
                        },
                        Enabled: false),
                ],
            },
            new Breath { strokes = Strokes(hero), puff = air, mouth = mouth, puffs = AudioClips.FindAll("hero_puff") },
            mouth,
            new SceneObject("Dust", at: new Vector3(0, 0.1f, -0.3f)) { behind },
            new SceneObject("Mouth", at: new Vector3(0, 1.3f, 0.7f)) { air },
        });
    }

    static WalkingSound Strokes(SceneObject hero)
    {
        var water = new AudioSource();
        var clips = AudioClips.FindAll("stroke");
        var strokes = new WalkingSound
        {
            source = water, clipsWalking = clips, clipsSwimming = clips,
            isCalculateMoveDirection = false, delayLoop = SecondsPerStroke,
        };
        hero.Add(new SceneObject("Strokes") { strokes, water });
        return strokes;
    }

    static ParticleEffect Cloud(ParticleKind kind) => new() { kind = kind, playOnEnable = false };
}
