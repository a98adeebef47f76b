using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Player.View;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Gifts;

/// <summary>A place where a gold chest may appear.</summary>
static class GoldChestPlace
{
    /// <summary>Height of the chest's middle.</summary>
    const float MiddleMetres = 0.45f;
    const float FacingDegrees = 180;

    /// <summary>Settings of the gold chests. Each number of coins is a multiple of 30, because the coins fall in 30
    /// pickups.</summary>
    public static readonly GoldChestConfig Config = new()
    {
        name = "Gold Chest Config",
        LevelsData = [new(60), new(90), new(120), new(180), new(270), new(360)],
        Cooldown = 600, SpawnCooldown = 600, ShowPopupRadius = 3.2f, ShowChestRadius = 9,
    };

    static readonly AnimatorController moves = new("gold_chest")
    {
        layers = [new AnimatorLayer("Body") { states = [new("afk", "afk"), new("idle", "idle"), new("open", "open")] }],
    };

    static readonly ParticleKind shine = ParticleKind.Sparkles with
    {
        PerSecond = 40,
        Length = 2.5f,
        Radius = 0.5f,
        Outwards = 1.6f,
        Upwards = 3.2f,
        Size = 0.45f,
        Colours = [Colour.Hex("#FFE14A"), Colour.Hex("#FFF6C8")],
    };

    public static SceneObject Standing(string name, float x, float z)
    {
        var reward = new GameplayReward { Type = GameplayRewardType.GoldChest };
        var amount = new Label();
        var near = new ShowComponent();
        var offered = new ShowComponent();
        var card = OfferCard.Compose("item_gold_chest", "Gold Chest", Item.Coin.icon!, amount, reward, MiddleMetres,
            offered, out var film);
        var animator = new Animator { controller = moves };
        var glitter = new ParticleEffect { kind = shine, playOnEnable = false };
        var voice = new AudioSource { spatialBlend = 0.7f };
        var drop = new ChestDrop
        {
            typeDrop = ChestDrop.TypeDrop.Circle, range = 2.4f,
            resourceJumpSettings = Resource.Hop with { JumpHeight = 2.6f, Duration = 0.8f },
        };
        var sounds = new GoldenChestAnimations
        {
            chestOpen = AudioClips.Find("gold_open"), chestIdle = AudioClips.FindAll("gold_idle"), audioSource = voice
        };
        var ground = new NavigationObstacle { size = new Vector3(1.2f, 1, 0.8f) };
        var view = new SceneObject("View", yaw: FacingDegrees)
        {
            new SceneObject("Chest", scale: 1.25f) { animator, sounds, new PeopleView { model = "gold_chest" } },
            new BlobShadow { radius = 0.8f },
            new SceneObject("Body", layer: Layers.Wall)
            {
                new CapsuleCollider { radius = 0.6f, height = 3, center = new Vector3(0, 1, 0) },
                ground,
            },
        };
        var ui = new SceneObject("Offer") { offered, card };
        var chest = new GoldChestRV
        {
            config = Config, coin = Item.Coin, pickaxe = Tool.Pickaxe, reward = reward,
            view = view, ground = ground, ui = ui, animator = animator, fxOpen = glitter,
            showChestRadius = near, showPopupRadius = offered, countLabel = amount, chestDrop = drop,
            cameraChecker = sounds, chestAppear = AudioClips.Find("ui_gift"), SpatialBlend = 0.5f,
        };
        offered.onShow += reward.ScreenRewardTrackOffer;
        film.OnGet += reward.UseRewardTrackOffer;
        film.OnGet += chest.ReceiveReward;
        reward.OnHide += chest.Hide;
        return new SceneObject(name, new Vector3(x, 0, z))
        {
            chest, reward, near, voice, view, ui,
            // Keeps the ground free of grass, also while no chest is there.
            new Footprint { size = new Vector2(1.2f, 0.8f), distance = 0 },
            new SceneObject("Coins", at: new Vector3(0, 0.6f, 0)) { drop },
            new SceneObject("Glitter", at: new Vector3(0, 0.5f, 0)) { glitter },
        };
    }
}
