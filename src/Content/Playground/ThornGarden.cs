using Dunefall.Content.Items;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Spare.Inventory.Attributes;
using Dunefall.Game.Spare.Inventory.Effects;
using Dunefall.Game.Spare.Player.Fight;

namespace Dunefall.Content.Playground;

/// <summary>A garden with cacti that prick the hero, an aloe that heals him, and a broom with which he can sweep the
/// cacti away for a while.</summary>
static class ThornGarden
{
    const int Cacti = 6;
    const float RadiusMetres = 3;
    const float SecondsToHeal = 8;
    const float SecondsToRegrow = 9;
    const float SecondsToStrike = 0.45f;
    const float SecondsPerTurn = 5;
    const float BroomMetres = 2.3f;

    /// <summary>The broom. A hero who carries it is a little slower and can't mine, and the sap of the cacti protects
    /// him for twice as long.</summary>
    static readonly EquipmentItem broom = new()
    {
        name = "Broom", type = EquipmentItemType.Tool,
        tiers =
        [
            Tool.Tier("broom", new Template("broom", static () => new SceneObject
            {
                new EquipView(), new MeshView { model = "broom", isStatic = false },
                new AddTagOnEnable { tags = [GameplayTag.StopExtraction] },
                new GameplayEffectList
                {
                    effects =
                    [
                        new StatsEffect
                        {
                            buffs = [new()
                            {
                                attribute = Attribute.MovementSpeed,
                                @operator = Buff.Operator.AddMultiply, value = -0.1f
                            }]
                        },
                        new UniversalEffect
                        {
                            buffs =
                            [
                                new()
                                {
                                    attribute = Pricked.Toughness, @operator = Buff.Operator.AddMultiply, value = 1,
                                    sourceTags = [GameplayTag.UseBuffForEvaluateVar],
                                },
                            ],
                        },
                    ],
                },
            })),
        ],
    };

    public static SceneObject Compose(float x, float z, SceneObject hero)
    {
        var pricked = Pricked.AddTo(hero);
        var weapons = new WeaponSlot { animationAttackTrigger = "Sweep" };
        var equipment = hero.Get<CharacterEquipment>()!;
        hero.Add(new SceneObject("Weapon") { weapons });
        var cacti = new List<SceneObject>();
        for (int i = 0; i < Cacti; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Cacti);
            cacti.Add(Cactus(new Vector3(sin, 0, cos) * RadiusMetres, pricked, weapons));
        }
        var stand = Stand(equipment);
        equipment.OnEquipmentAdded += (slot, _) => Take(slot, new Sweeping(cacti));
        equipment.OnEquipmentRemoved += slot => Take(slot, null);
        var garden = new SceneObject("Thorn Garden", at: new Vector3(x, 0, z))
        {
            Prop.Plain("mosaic", 0, 0, scale: 0.45f), Aloe(hero, pricked), stand
        };
        garden.Add([.. cacti]);
        return garden;

        void Take(EquipmentItemSlot slot, WeaponUseBehaviour? weapon)
        {
            if (slot.Data != broom)
                return;
            weapons.SetWeapon(weapon);
            stand.transform.Children[0].sceneObject.SetActive(weapon is null);
        }
    }

    /// <summary>Sweeps away all cacti near the hero.</summary>
    sealed class Sweeping(List<SceneObject> cacti) : WeaponUseBehaviour
    {
        public override void OnWeaponActivate(WeaponSlot slot) => slot.settings.canUseForAttack = true;

        public override void OnAnimAttack(WeaponSlot slot)
        {
            foreach (var cactus in cacti)
                if (Vector3.Distance(cactus.transform.Position, slot.transform.Position) < BroomMetres)
                    Fall(cactus);
        }
    }

    static SceneObject Cactus(Vector3 at, Pricked pricked, WeaponSlot weapons) => new("Cactus", at, yaw: at.X * 50)
    {
        new MeshView { model = "cactus", isStatic = false }, new BlobShadow { radius = 0.4f },
        HeroZone.Compose("Thorns", default, 1.1f, 1.1f, pricked.Prick),
        HeroZone.Compose("Reach", default, 3.2f, 3.2f, () => Strike(weapons)),
    };

    static void Strike(WeaponSlot weapons)
    {
        if (!weapons.HasAttackTool())
            return;
        weapons.playerView!.Get<Animator>()!.CrossFade(weapons.animationAttackTrigger, 0.1f);
        weapons.DelayCall(SecondsToStrike, weapons.OnAnimAttack);
    }

    /// <summary>Lets a cactus disappear for some seconds and then grow again.</summary>
    static void Fall(SceneObject cactus)
    {
        Tweening.KillOf(cactus.transform);
        cactus.transform.TweenScale(0, 0.3f).SetEase(Ease.InBack).OnComplete(() => cactus.SetActive(false));
        Tweening.CallAfter(SecondsToRegrow, () =>
        {
            cactus.SetActive(true);
            cactus.transform.TweenScale(1, 0.5f).SetEase(Ease.OutBack);
        }, isUnscaled: false, target: cactus);
    }

    /// <summary>Makes the aloe. After it has healed the hero it is small, and heals again once it has grown.</summary>
    static SceneObject Aloe(SceneObject hero, Pricked pricked)
    {
        var plant = Prop.Plain("agave", 0, 0, scale: 1.3f);
        var growing = new AbilityCooldownComponent(hero.Get<GameplayAttributes>()!, SecondsToHeal);
        plant.Get<MeshView>()!.isStatic = false;
        growing.OnCooldownChanged += share =>
            plant.transform.LocalScale = new Vector3(float.Lerp(0.5f, 1.3f, MathF.Min(share, 1)));
        return new SceneObject("Aloe")
        {
            plant,
            HeroZone.Compose("Healing", default, 1.4f, 1.4f, () =>
            {
                if (!growing.isCooldown && pricked.Heal())
                    growing.Cooldown();
            }),
        };
    }

    /// <summary>Makes the stand where the hero takes the broom and brings it back.</summary>
    static SceneObject Stand(CharacterEquipment equipment)
    {
        var thing = new SceneObject("Broom", at: new Vector3(0, 0.9f, 0))
        {
            new MeshView { model = "broom", isStatic = false }
        };
        thing.transform.LocalEulerAngles = new Vector3(-60, 0, 0);
        thing.transform.TweenSpin(new Vector3(0, 360, 0), SecondsPerTurn).SetEase(Ease.Linear).SetLoops(-1);
        return new SceneObject("Broom Stand", at: new Vector3(RadiusMetres + 1.6f, 0, -RadiusMetres))
        {
            thing, new BlobShadow { radius = 0.4f },
            HeroZone.Compose("Take", default, 1.2f, 1.2f, () =>
            {
                if (equipment.HasSlot(broom))
                    equipment.RemoveEquipment(broom);
                else
                    equipment.WearEquipment(broom, 0);
            }),
        };
    }
}
