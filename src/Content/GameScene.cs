using Dunefall.Content.Effects;
using Dunefall.Content.Gifts;
using Dunefall.Content.Interface;
using Dunefall.Content.Items;
using Dunefall.Content.People;
using Dunefall.Content.Quests;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Crafting;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Reports;
using Dunefall.Game.Upgrades.Locks;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;

namespace Dunefall.Content;

/// <summary>Puts together what all scenes with the hero have in common: his screens and tools, the quest line, and the
/// services for villagers and gifts. <see cref="EveryScene"/> adds what scenes without him need, too. Each scene adds
/// only its own things.</summary>
public sealed class GameScene(SceneObject place, SceneObject hero, QuestLine story)
{
    /// <summary>The place itself: everything that the game's rules search for, with a <see cref="World"/> at the
    /// top.</summary>
    public SceneObject Place => place;
    public SceneObject Hero => hero;
    public SceneObject Quests { get; } = story.Compose(place);

    /// <summary>Decides where the hero appears. The scene adds it to one of its objects and gives it the
    /// points.</summary>
    public Player_SpawnManager Spawning { get; } = new();

    /// <summary>Set by scenes that were rebuilt since their first release: the version that last moved something on
    /// which saves rely, and the scene's name. A player whose save is older begins there anew.</summary>
    public (Version version, string scene)? Rebuilt { get; init; }

    /// <summary>Returns all objects of the scene. <paramref name="own"/> are those that only this scene has, such as
    /// its ground and its sounds.</summary>
    public IReadOnlyList<SceneObject> Compose(SceneObject[] own)
    {
        var effects = EffectList.Service();
        var gifts = GiftServices.Compose();
        var screens = GameInterface.Compose();
        var resources = new PlovexResourcesLogging { ignoreElements = [Item.Coin] };
        var trades = new CustomSMHService
        {
            typeInfos =
            [
                new(SMHType.Farmer, Sprite.Icon("villager_wren")), new(SMHType.Plumber, Sprite.Icon("villager_hugo")),
            ]
        };
        return EveryScene.Compose(place, CameraRig.Template.Compose(), screens,
            [
                GameInterface.InWorld(),
                new SceneObject("Effects") { effects },
                new SceneObject("Tool Sounds") { new SoundManager() },
                hero,
                Quests,
                .. own,
                new SceneObject("Services")
                {
                    new ServiceContainer
                    {
                        services =
                        [
                            Service(new VillagerCollection()),
                            Service(new DormCollection()),
                            Service(new VillageManager { maxAliveVillagers = 8, Icon = Sprite.Icon("villager_mira") }),
                        ],
                    },
                },
                new SceneObject("Bag Reports") { resources, new PlovexUniqueItemLogging() },
                gifts,
                new SceneObject("Trades") { trades },
                new SceneObject("Panels") { new UP_InventoryInit { inventory = hero.Get<CharacterInventory>()! } },
                new SceneObject("Progress")
                {
                    new ProgressResetter
                    {
                        resetCurrentWorldProgress = Rebuilt is not null,
                        rebuilt = Rebuilt?.version, ExceptVersions = ["null"]
                    },
                },
            ],
            [
                trades,
                effects,
                resources,
                gifts.Get<GameplayRewardsService>(),
                gifts.Get<PromisedCoins>(),
                Quests.Get<ValidatorsSequence>(),
                Quests.Get<ConditionTutorial>(),
                Quests.Get<QuestStepDebug>(),
                hero.Get<PlayerRoot>(),
                hero.Get<CharacterInventory>(),
                hero.Get<CharacterEquipment>(),
                hero.GetInChildren<NavmeshArrow>(includeInactive: true),
                hero.GetInChildren<Guide>(includeInactive: true),
                hero.Get<Player_Saves>(), hero.Get<Player_FindResources>(),
                hero.GetInChildren<Player_ResourceTrigger>(includeInactive: true),
                hero.Get<UP_FindRequired>(), Spawning, new(hero, "player-go"),
                screens.GetInChildren<UIResourceListSorting>(includeInactive: true),
                screens.GetInChildren<UICraftTable>(includeInactive: true),
                screens.GetInChildren<CraftTableSave>(includeInactive: true),
                screens.GetInChildren<UICraftTableTutorial>(includeInactive: true),
            ],
            saveKey: Rebuilt?.scene ?? "");
    }

    static SerializedService Service(IService service) => new(service, AddToExternal: true);
}
