using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Spare.Core.Data;
using Dunefall.Game.Spare.Inventory.Effects;
using Dunefall.Game.Spare.Player.Fight;
using Xunit;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Game.Tests.Spare.Player;

public sealed class FightTests : OnStage
{
    readonly GameplayAttributes attributes = new();

    HealthComponent Add(Health health)
    {
        var life = new HealthComponent { health = health, attrs = attributes };
        stage.Add(new SceneObject("Hero") { new DiNode(), attributes, life });
        return life;
    }

    [Theory]
    [InlineData(10, 0.25f, 2), InlineData(14, 0.25f, 4), InlineData(10, 3, 10), InlineData(10, 0, 0)]
    public void Healing_a_share_of_the_full_health_is_rounded_to_whole_points(float max, float share, float healed)
    {
        var health = new Health(0, max);
        Add(health).HealPercent(share);
        Assert.Equal(healed, health.current);
    }

    [Theory]
    [InlineData(0, false, false), InlineData(-2, false, false), InlineData(1, true, false), InlineData(-1, true, true)]
    public void A_character_can_be_made_invulnerable_for_a_time_or_for_good(float seconds, bool atFirst, bool later)
    {
        var life = Add(new Health(5));
        life.SetInvulnerable(seconds);
        Assert.Equal(atFirst, life.IsInvulnerable);
        stage.Run(1.1);
        Assert.Equal(later, life.IsInvulnerable);
    }

    [Fact]
    public void Effects_on_a_character_end_when_it_dies()
    {
        var life = Add(new Health(5));
        var speed = new BuffVariable(4);
        attributes.Registrate(Attribute.MovementSpeed, speed);
        attributes.AddEffect(new StatsEffect { buffs = [new() { attribute = Attribute.MovementSpeed, value = 2 }] });
        Assert.Equal(6, speed.value);
        life.Die();
        Assert.Equal((4, true), (speed.value, attributes.HasTag(GameplayTag.Died)));
    }

    [Fact]
    public void Putting_a_weapon_away_undoes_the_settings_that_it_made()
    {
        var told = new List<string>();
        var slot = new WeaponSlot();
        stage.Add(new SceneObject("Hero") { new DiNode(), slot });
        slot.OnAnimAttack();
        Assert.False(slot.HasCurrentWeapon());
        slot.SetWeapon(new Weapon("sword", canAttack: true, told));
        Assert.True(slot.HasAttackTool());
        slot.OnAnimAttack();
        slot.SetWeapon(new Weapon("torch", canAttack: false, told));
        Assert.Equal((true, false), (slot.HasCurrentWeapon(), slot.HasAttackTool()));
        slot.SetWeapon(null);
        Assert.False(slot.HasCurrentWeapon());
        Assert.Equal(["sword taken", "sword strikes", "sword away", "torch taken", "torch away"], told);
    }

    sealed class Weapon(string kind, bool canAttack, List<string> told) : WeaponUseBehaviour
    {
        public override void OnWeaponActivate(WeaponSlot slot)
        {
            told.Add(kind + " taken");
            slot.settings.canUseForAttack = canAttack;
        }

        public override void OnWeaponDiactivate(WeaponSlot slot) => told.Add(kind + " away");
        public override void OnAnimAttack(WeaponSlot slot) => told.Add(kind + " strikes");
    }
}
