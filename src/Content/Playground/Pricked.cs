using Dunefall.Content.Mining;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Spare.Core.Data;
using Dunefall.Game.Spare.Inventory.Attributes;
using Dunefall.Game.Spare.Inventory.Effects;
using Dunefall.Game.Spare.Motion.StateMachines;
using Dunefall.Game.Spare.Player.Fight;

namespace Dunefall.Content.Playground;

/// <summary>The health of a hero who walks into thorns. Each prick hurts, but the sap of the cactus protects him from
/// the next ones for a while. When his health is gone, he faints and gets up again.</summary>
sealed class Pricked : Component, IProgressBarValue
{
    const float SecondsProtected = 1.2f;
    const float SecondsFainted = 3;

    /// <summary>The attribute that makes the protection last longer.</summary>
    public const Attribute Toughness = Attribute.Health;

    static readonly PoisoningEffect.Spec sap = new()
    {
        source = new CharacterSkill
        {
            name = "Thick Skin",
            abilityEffects =
            [
                new PoisoningEffect
                {
                    stackLength = 3, damageResistance = 0.2f,
                    duration = 8, durationModifier = new OwnerMetaAttributeModifier { metaAttribute = Toughness },
                },
            ],
        },
    };

    readonly Health health = new(5);
    readonly BuffVariable thickness = new(0);
    readonly AudioSource ouch = new();

    public event Action<float>? onValueChanged;

    public float Value => health.normalized;

    HealthComponent Life => field ??= Get<HealthComponent>()!;
    GameplayAttributes Attributes => field ??= GetInParents<GameplayAttributes>()!;

    public static Pricked AddTo(SceneObject hero)
    {
        var pricked = new Pricked();
        var attributes = hero.Get<GameplayAttributes>()!;
        var glitter = new ParticleEffect { kind = ParticleKind.Sparkles, playOnEnable = false };
        var stars = new SceneObject("Stars", at: new Vector3(0, 1.3f, 0), active: false)
        {
            new ParticleEffect { kind = ParticleKind.Sparkles with { Radius = 0.7f, Size = 0.4f }, loop = true },
        };
        hero.Add(new SceneObject("Life")
        {
            pricked, pricked.ouch, pricked.States(stars), new SceneObject("Glitter") { glitter },
            new HealthComponent
            {
                health = pricked.health, attrs = attributes, deathAnimKey = "Faint", healFx = glitter
            },
            Resource.Left(pricked),
        });
        return pricked;
    }

    protected override void OnCreate()
    {
        health.onHealthChanged += _ => onValueChanged?.Invoke(Value);
        health.onZeroHealth += Life.Die;
    }

    /// <summary>Makes the states of the hero. Stars circle around his head while he has fainted.</summary>
    SceneObject States(SceneObject stars)
    {
        var up = new MonoState();
        var fainted = new MonoState();
        up.AddTransition(new(fainted, new HasTags(GameplayTag.Died)));
        fainted.AddTransition(new(up, new ConditionFunc(() => !Attributes.HasTag(GameplayTag.Died))));
        fainted.AddAction(new ActionFunc(onUpdate: () =>
        {
            if (fainted.Time > SecondsFainted)
                GetUp();
        }));
        stars.Add(fainted);
        return new SceneObject("States")
        {
            new MonoState { entryTransitions = [new(up)] }, new SceneObject("Up") { up }, stars
        };
    }

    public void Prick()
    {
        if (Life.IsInvulnerable || health.isZero)
            return;
        Life.SetInvulnerable(SecondsProtected);
        ouch.PlayOneShot(AudioClips.FindAll("hit_plant").PickOther());
        TweenUtilities.BlinkMaterials(transform.Parent!.sceneObject.GetInChildren<PeopleView>()!, 0.5f, 0.35f, 1,
            new Colour(1, 0, 0));
        health.Take(1 - thickness.value);
        sap.Apply(Attributes, Attributes);
        Attributes.FindEffect<PoisoningEffect>()!.damageResistanceVar = thickness;
    }

    /// <summary>Heals the hero a little. Returns false if he is in full health or has fainted.</summary>
    public bool Heal()
    {
        if (health.isMax || health.isZero)
            return false;
        Life.HealPercent(0.6f);
        return true;
    }

    void GetUp()
    {
        Attributes.RemoveTag(GameplayTag.Died);
        Attributes.SetEneableAllGameplayEffects(true);
        Attributes.Get<MovementEngine>()!.isKinematic = false;
        var animator = Attributes.GetInChildren<Animator>()!;
        animator.SetLayerWeight(1, 1);
        animator.CrossFade("Movement", 0.4f);
        Life.HealPercent(1);
    }
}
