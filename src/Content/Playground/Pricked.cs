using System;
using System.Numerics;
using Dunefall.Content.Mining;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Player.Fight;
using Dunefall.Game.Player.Mining;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Content.Playground;

/// <summary>What thorns do to the hero. Each prick hurts, and its sap thickens his skin for a while. When it is too
/// much he faints, and gets up again.</summary>
sealed class Pricked : Component, IProgressBarValue
{
    const float SecondsUnhurt = 1.2f;
    const float SecondsOut = 3;

    /// <summary>Whatever raises it makes the sap work longer.</summary>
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
    HealthComponent life = null!;
    GameplayAttributes attributes = null!;

    public event Action<float>? onValueChanged;

    public float Value => health.normalized;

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
        (life, attributes) = (Get<HealthComponent>()!, GetInParents<GameplayAttributes>()!);
        health.onHealthChanged += _ => onValueChanged?.Invoke(Value);
        health.onZeroHealth += life.Die;
    }

    /// <summary>He sees stars until he gets up.</summary>
    SceneObject States(SceneObject stars)
    {
        var up = new MonoState();
        var fainted = new MonoState();
        up.AddTransition(new(fainted, new HasTags(GameplayTag.Died)));
        fainted.AddTransition(new(up, new ConditionFunc(() => !attributes.HasTag(GameplayTag.Died))));
        fainted.AddAction(new ActionFunc(onUpdate: () =>
        {
            if (fainted.Time > SecondsOut)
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
        if (life.IsInvulnerable || health.isZero)
            return;
        life.SetInvulnerable(SecondsUnhurt);
        ouch.PlayOneShot(AudioClips.FindAll("hit_plant").PickOther());
        TweenUtilities.BlinkMaterials(transform.Parent!.sceneObject.GetInChildren<PeopleView>()!, 0.5f, 0.35f, 1,
            new Colour(1, 0, 0));
        health.Take(1 - thickness.value);
        sap.Apply(attributes, attributes);
        attributes.FindEffect<PoisoningEffect>()!.damageResistanceVar = thickness;
    }

    /// <summary>False when he is well, or not himself.</summary>
    public bool Heal()
    {
        if (health.isMax || health.isZero)
            return false;
        life.HealPercent(0.6f);
        return true;
    }

    void GetUp()
    {
        attributes.RemoveTag(GameplayTag.Died);
        attributes.SetEneableAllGameplayEffects(true);
        attributes.Get<MovementEngine>()!.isKinematic = false;
        var animator = attributes.GetInChildren<Animator>()!;
        animator.SetLayerWeight(1, 1);
        animator.CrossFade("Movement", 0.4f);
        life.HealPercent(1);
    }
}
