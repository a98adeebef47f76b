using System.Numerics;
using Dunefall.Content.Panels;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Upgrades;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player;
using Attribute = Dunefall.Game.Inventory.Attributes.Attribute;

namespace Dunefall.Content.Playground;

/// At the anvil the hero gets faster for coins, and stays so. Here the races pay for it.
static class Training
{
    static readonly Upgrade running = Skill("Running", 30), digging = Skill("Digging", 20);

    public static SceneObject Compose(float x, float z)
    {
        var badge = NeedBubble.Compose("Badge", Anchor.Bottom, default, new Image { sprite = Sprite.Icon("i_boots") });
        badge.SetActive(false);
        var list = TrainingList.Compose((running, "i_boots"), (digging, "hoover_1"));
        list.upgradeNotification = (RectTransform)badge.transform;
        list.InitializeUpgrades(User.GetData());
        return new SceneObject("Training", at: new Vector3(x, 0, z))
        {
            Prop.Round("anvil", 0, 0, 0.5f, yaw: 20),
            GroundMarker.Round(new Vector2(0.6f), default, static () => true),
            HeroZone.Compose("Training Place", default, 3, 3, list.Show, list.Hide),
            Ui.InWorld("Training Badge", new Vector3(0, 1.7f, 0), new Vector2(112, 132), pitch: 47, badge),
            new UpgradeCollection { upgrades = [running, digging] },
            new Trained(running, Attribute.MovementSpeed), new Trained(digging, Attribute.DiggingSand_MovementSpeed),
            new SceneObject("Training Screen") { Ui.OnScreen("Training", list.sceneObject) },
        };
    }

    static Upgrade Skill(string name, float price) => new()
    {
        name = name, showValueInPercent = true, grades = [new(1, 0), new(1.1f, price), new(1.2f, 2 * price), new(1.3f, 4 * price), new(1.4f, 8 * price)],
    };

    /// Gives the hero what he has paid for.
    sealed class Trained(Upgrade skill, Attribute attribute) : Component
    {
        float given = 1;

        protected override void OnStart()
        {
            skill.onUpdate += Give;
            Give();
        }

        protected override void OnDestroy() => skill.onUpdate -= Give;

        void Give()
        {
            float value = skill.GetCurrentUpgradeValue();
            DiNodeExternal.Get<PlayerRoot>()!.Get<GameplayAttributes>()!.Find(attribute)!.multiplicative += value - given;
            given = value;
        }
    }
}
