using System.Linq;
using Dunefall.Content.Panels;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Skills;
using Dunefall.Game.Player;
using Dunefall.Game.Spare.Interface.Upgrades;
using Dunefall.Game.Spare.Inventory.Skills;

namespace Dunefall.Content.Playground;

/// <summary>An anvil where the hero pays coins to become faster for good. In the playground he earns them in
/// races.</summary>
static class Training
{
    static readonly CharacterSkill running = Skill("Running", Attribute.MovementSpeed);
    static readonly CharacterSkill digging = Skill("Digging", Attribute.DiggingSand_MovementSpeed);
    static readonly Upgrade runningLessons = Lessons(running, 30);
    static readonly Upgrade diggingLessons = Lessons(digging, 20);

    /// <summary>All skills that can be trained, for the tables in which their numbers can be tuned.</summary>
    public static CharacterSkill[] Skills => [running, digging];

    public static SceneObject Compose(float x, float z)
    {
        var badge = NeedBubble.Compose("Badge", Anchor.Bottom, default, new Image { sprite = Sprite.Icon("i_boots") });
        badge.SetActive(false);
        var list = TrainingList.Compose((runningLessons, "i_boots"), (diggingLessons, "hoover_1"));
        list.upgradeNotification = (RectTransform)badge.transform;
        list.InitializeUpgrades(User.GetData());
        return new SceneObject("Training", at: new Vector3(x, 0, z))
        {
            Prop.Round("anvil", 0, 0, 0.5f, yaw: 20),
            GroundMarker.Round(new Vector2(0.6f), default, static () => true),
            HeroZone.Compose("Training Place", default, 3, 3, list.Show, list.Hide),
            Ui.InWorld("Training Badge", new Vector3(0, 1.7f, 0), new Vector2(112, 132), pitch: 47, badge),
            new UpgradeCollection { upgrades = [runningLessons, diggingLessons] },
            new Trained(running, runningLessons), new Trained(digging, diggingLessons),
            new SceneObject("Training Screen") { Ui.OnScreen("Training", list.sceneObject) },
        };
    }

    static CharacterSkill Skill(string name, Attribute faster) => new()
    {
        name = name,
        optionalEffects =
        [
            new UniversalEffect
            {
                buffs = [new()
                {
                    attribute = faster, @operator = Buff.Operator.AddMultiply, magnitude = VariableMagnitude.Percent
                }]
            },
        ],
        levelMagnitudes = [Level(0), Level(0.1f), Level(0.2f), Level(0.3f), Level(0.4f)],
    };

    static CharacterSkill.LevelMagnitude Level(float more) =>
        new() { magnitudes = [(VariableMagnitude.Percent, more)] };

    /// <summary>Makes the levels of a skill. Each costs twice as much as the one before.</summary>
    static Upgrade Lessons(CharacterSkill skill, float price) => new()
    {
        name = skill.name, showValueInPercent = true,
        grades = [new(1, 0), new(1, price), new(1, 2 * price), new(1, 4 * price), new(1, 8 * price)],
    };

    /// <summary>Gives the hero the effects of the levels that he has paid for.</summary>
    sealed class Trained(CharacterSkill skill, Upgrade lessons) : Component
    {
        List<GameplayEffect> given = [];

        protected override void OnCreate() => lessons.grades =
        [
            .. lessons.grades.Zip(skill.levelMagnitudes,
                static (grade, level) => grade with { value = 1 + level.Find(VariableMagnitude.Percent) }),
        ];

        protected override void OnStart()
        {
            lessons.onUpdate += Give;
            Give();
        }

        protected override void OnDestroy() => lessons.onUpdate -= Give;

        void Give()
        {
            var attributes = DiNodeExternal.Get<PlayerRoot>()!.Get<GameplayAttributes>()!;
            attributes.RemoveEffects(given);
            given = new CharacterSkillEffectContainer(skill, Math.Min(lessons.GetLevel(), skill.levelsCount - 1))
                .CreateEffects([]);
            attributes.AddEffects(given);
        }
    }
}
