using System.Linq;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Spare.Interface.Previews;
using Dunefall.Game.Spare.Player.View;
using Dunefall.Game.Spare.Remote.Ads;

namespace Dunefall.Content.Playground;

/// <summary>A stage on which the player tries hats on villagers and on the hero. Locked hats can only be won.</summary>
sealed class Wardrobe : Component
{
    const int Rays = 9;
    const float RaysMetres = 1.1f;
    const float RaysPixels = 60;

    static readonly Vector2 stagePixels = new(300, 300);

    readonly Skin[] people =
    [
        Skin.Person("villager_tilda", "cheer_clap"),
        Skin.Person("villager_gus", "idle_hugo"),
        Skin.Person("villager_pip", "dance"),
        Skin.Person("hero", "cheer"),
    ];
    readonly Skin[] hats =
    [
        Skin.Hat("nest", 1.72f),
        Skin.Hat("basket", 1.74f, 1.1f),
        Skin.Hat("bowl", 1.74f, 1.7f),
        Skin.Hat("i_crown", 1.68f, 0.8f, isUnlocked: false),
    ];
    readonly Skin[] things =
    [
        Skin.Thing("owl", 0.3f),
        Skin.Thing("hen", 0.3f),
        Skin.Thing("i_heart_seed", 0.3f),
        Skin.Thing("tree_of_life_1", 0.08f, isUnlocked: false),
    ];

    CharacterSkinView worn = null!;
    PreviewsHandler previews = null!;
    WardrobeScreen screen = null!;
    bool isTurning;

    public static SceneObject Compose(float x, float z)
    {
        var wardrobe = new Wardrobe();
        SceneObject thing = Ui.Object("Thing", Anchor.Bottom, default, new Vector2(0, RaysMetres / Canvas.Scale));
        SceneObject person = Ui.Object("Person", Anchor.Bottom);
        SceneObject rays = Shine();
        wardrobe.previews = new PreviewsHandler
        {
            previewHolder = (RectTransform)thing.transform,
            previewWearHolder = (RectTransform)person.transform, previewRays = (RectTransform)rays.transform,
        };
        wardrobe.screen = new WardrobeScreen([wardrobe.people, wardrobe.hats, wardrobe.things], wardrobe.Show,
            wardrobe.AskForSurprise);
        var stage = Ui.InWorld("Stage", new Vector3(0, stagePixels.Y * Canvas.Scale / 2, 0), stagePixels, 0,
            wardrobe.previews, rays,
            thing, person);
        stage.Get<Canvas>()!.isHiddenByThings = true;
        return new SceneObject("Wardrobe", at: new Vector3(x, 0, z))
        {
            wardrobe, Prop.Plain("mosaic", 0, 0, scale: 0.5f),
            stage,
            HeroZone.Compose("Wardrobe Place", new Vector3(0, 0, -1), 5, 5, wardrobe.screen.Open,
                wardrobe.screen.Close),
            new SceneObject("Wardrobe Screen") { wardrobe.screen.Canvas },
        };
    }

    protected override void OnStart()
    {
        worn = HeroHats.AddTo(DiNodeExternal.Get<PlayerRoot>()!, hats);
        Show(people[0]);
    }

    void Show(Skin skin)
    {
        var type = skin.GetSkinType();
        if (type == ISkinType.wear)
        {
            if (!previews.previewShowed || !previews.previewWearHolder.sceneObject.ActiveSelf)
                Show(people[0]);
            previews.SetWearPreview(skin, 0);
            worn.SetSelectedSkinId(1 + Array.IndexOf(hats, skin));
            previews.SelectPreviewAnimation(type);
            return;
        }
        previews.ClearPreview();
        previews.SetItemPreview(skin);
        previews.SetCharacterPreview(skin);
        previews.ShowPreviewAnimation(type);
        previews.RunIdlePreviewAnimation(type);
    }

    void AskForSurprise()
    {
        if (!isTurning)
            RewardUtility.ShowRewardedAdWithHardCurrency((isPaid, _) =>
            {
                if (isPaid)
                    Surprise();
            }, "wardrobe");
    }

    /// <summary>Lets the player win a random locked entry. Once everything is unlocked, a random hat is
    /// chosen.</summary>
    void Surprise()
    {
        Skin[][] all = [people, hats, things];
        Skin[] locked = [.. all.SelectMany(static page => page).Where(static one => !one.IsUnlocked)];
        var won = (locked.Length > 0 ? locked : hats).PickRandom()!;
        isTurning = true;
        UIManager.GetModule<UIEffects>()!.PlayRandomItemsPickAnimation(screen.WheelFor(won), () =>
        {
            isTurning = false;
            won.UnlockSkin(true);
            screen.Choose(won);
        }, pickAnimationMaxDelay: 0.3f);
    }

    static SceneObject Shine()
    {
        var rays = Ui.Object("Rays", Anchor.Bottom, default, new Vector2(0, RaysMetres / Canvas.Scale));
        for (int i = 0; i < Rays; i++)
        {
            var ray = Ui.Object("Ray", Anchor.Centre.By(0.5f, 0), new Vector2(26, 150), default,
                new Image { sprite = Sprite.Rounded(13), colour = Palette.PaleGold.WithAlpha(0.5f) });
            ray.transform.LocalEulerAngles = new Vector3(0, 0, 360f / Rays * i);
            rays.Add(ray);
        }
        rays.transform.LocalPosition += new Vector3(0, 0, RaysPixels);
        return rays;
    }
}
