using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>The kitchen: a villager cooks soup from corn, and hungry villagers pay for it.</summary>
static class KitchenSite
{
    /// <summary>Seconds and coins for a meal at each level of the kitchen.</summary>
    public static readonly KitchenConfig Menu =
        new() { name = "Kitchen Config", levels = [Level(8, 4), Level(7, 6), Level(6, 8), Level(5, 10)] };

    const float PotRadiusMetres = 0.65f;
    const float OvenRadiusMetres = 1.1f;

    // Places in metres, seen from the middle of the kitchen. The cook stands a little to the side of the pot, so that
    // somebody who walks straight towards it slips past.
    static readonly Vector3 pot = new(0.95f, 1.08f, -1);
    static readonly Vector3 cook = new(1.05f, 0.1f, 0.15f);
    static readonly Vector3 oven = new(-1.4f, 0, 0.6f);

    public static void Furnish(Site site, Building kitchen)
    {
        var corn = Pile.In(site.Name, new Vector3(-1.6f, 0, -2.7f), new Cell(4, 15, 1));
        corn.config = Storage.KitchenCorn;
        corn.cargoResourceType = Item.Corn;
        var soup = Pile.Out(site.Name, new Vector3(2.7f, 0, -2.7f), new Cell(3, 10, 1));
        soup.config = Storage.KitchenSoup;
        soup.collectableResources = false;
        soup.cargoResourceType = Item.Soup;
        soup.resourceRotation = Quaternion.Identity;
        var coins = Pile.Coins(site.Name, new Vector3(3.3f, 0, 0.4f), new Cell(4, 35, 1));
        coins.config = Storage.KitchenCoins;

        SceneObject into = new("Into the Pot", at: pot);
        SceneObject bowl = new("Bowl", at: pot + new Vector3(0.8f, 0, 0));
        var steam = new ParticleEffect { kind = EffectList.Steam, loop = true, playOnEnable = false };
        var factory = new ResourcesFactory
        {
            input = new() { resource = Item.Corn, count = 2, cargo = corn, movePoint = into.transform },
            output = new() { resource = Item.Soup, cargo = soup, movePoint = bowl.transform },
            needResourceInput = true, canCraft = false, craftOutOfScene = false,
        };
        var bubbling = new AudioSource { clip = AudioClips.Find("pot_loop"), loop = true, spatialBlend = 1 };
        factory.uiProgress = MachineDisplay.Progress(factory, pot + new Vector3(0, -0.3f, -0.9f));
        // The pot stops boiling when the cook leaves.
        var progress = factory.uiProgress.Get<UIFactoryProgress>()!;
        progress.OnProgressStarted += () => { steam.Play(); bubbling.Play(); };
        progress.OnProgressEnded += () => { steam.Stop(); bubbling.Stop(); };
        var rule = new Kitchen
        {
            config = Menu, recipe = site.Later!, building = kitchen, upgradableItem = kitchen.upgradeItem,
            upgradePanel = site.AddLaterPanel(kitchen), resourcesFactory = factory, moneyCargo = coins,
            cookSlot = null!, cookSO = null!, capSprite = Sprite.Icon("i_cap"),
            eatSprite = Sprite.Icon("i_soup"), itemName = site.Name,
        };
        var spot = Spots.Work(SmartObjectTag.Kitchen, rule, "Stir", cook, yaw: 180, Held.Ladle);
        rule.cookSO = spot.Get<SmartActionObject>()!;
        rule.cookSlot = spot.transform;
        Spots.AdmitHero(spot, () => rule.IsProcess);
        // The hero can start to cook from anywhere around the pot. He then steps behind it.
        spot.Add(new SceneObject("Round the Pot", at: new Vector3(0, 0, cook.Z - pot.Z), layer: Layers.Villager)
        {
            new SphereCollider { radius = 1.2f, isTrigger = true },
        });
        rule.upgradePanel.Settings.additionalInfos.Add(rule);
        kitchen.onUpgradeEvent += factory.RunCrafting;
        factory.onResourceCrafted += rule.PlayHaptic;
        rule.cornToSoupOffline =
            Absence.AddTo(kitchen.builtZone, Absence.KitchenCook, soup, from: corn, isActive: false);
        rule.soupToCoinsOffline = Absence.AddTo(kitchen.builtZone, Absence.KitchenSell, coins, from: soup);
        rule.soupToCoinsOffline.supplier = rule.cornToSoupOffline;
        SceneObject hungryPot = MachineDisplay.Wanted("i_corn", pot + new Vector3(0, 0.2f, -0.3f));
        SceneObject idleLadle = MachineDisplay.Vacant("ladle", cook + new Vector3(0, 1.5f, 0));
        kitchen.builtZone.Add(
            corn.sceneObject, soup.sceneObject, coins.sceneObject, Pile.Mat(corn),
            Prop.Late(Prop.Post(pot.X, pot.Z, PotRadiusMetres)),
            Prop.Late(Prop.Post(oven.X, oven.Z, OvenRadiusMetres)));
        kitchen.interactZone.Add(
            spot, factory.uiProgress, hungryPot, idleLadle,
            new SceneObject("Needs")
            {
                new UIKitchenRequires { kitchen = rule, cornEmpty = hungryPot, cookMissing = idleLadle }
            });
        kitchen.sceneObject.Add(factory, rule, into, bowl,
            new SceneObject("Steam", at: pot) { steam, bubbling },
            new TemplateSaveKeysContainer { keys = { [rule] = site.Name + " Stoves", [factory] = site.Name + " Pot" } },
            Line.Of(new Vector3(2.7f, 0, -3.7f), facing: 0, towards: Vector3.UnitX));
    }

    static KitchenConfig.KitchenLevel Level(float seconds, int coins) => new()
    {
        icon = Sprite.Icon("i_soup"), recipe = new() { timeCraft = seconds, moneyPerCraft = coins, itemCount = 2 },
    };
}
