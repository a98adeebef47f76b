using Dunefall.Content.People;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Villagers;

/// <summary>The bubble over a person's head that shows how he feels, or what he lacks.</summary>
static class Bubble
{
    const float SizePixels = 118;
    const float PicturePixels = 84;

    /// <summary>Metres from a person's feet to his middle.</summary>
    static readonly Vector3 body = new(0, 1.1f, 0);

    static readonly Vector3 place = new(0, 2.75f, 0);

    static readonly UIEmotions.EmotionView[] views =
    [
        new(EmotionType.Help, Sprite.Pictogram("help")),
        new(EmotionType.Happy, Sprite.Pictogram("star")) { Colour = Palette.Gold },
        new(EmotionType.Sad, Sprite.Pictogram("dune")),
        new(EmotionType.Thrist, Sprite.Icon("i_water")), new(EmotionType.No_Water, Sprite.Icon("i_water")),
        new(EmotionType.Starve_Corn, Sprite.Icon("i_soup")), new(EmotionType.No_Corn, Sprite.Icon("i_corn")),
        new(EmotionType.Starve_Tomato, Sprite.Icon("i_tomato")), new(EmotionType.No_Tomato, Sprite.Icon("i_tomato")),
        new(EmotionType.BuyTomato, Sprite.Icon("i_tomato")), new(EmotionType.NoRoomForCoins, Sprite.Icon("i_cap")),
        new(EmotionType.HasNoPlace, Sprite.Icon("house_1")), new(EmotionType.NeedBuilding, Sprite.Icon("hammer")),
    ];

    /// <summary>Returns the bubble of a villager. It appears again, with its sound, each time the villager comes into
    /// view.</summary>
    public static SceneObject Over(Emotions emotions, Manner manner, RendererVisibleCallback sight)
    {
        var picture = new Image { keepsAspect = true };
        var group = new CanvasGroup();
        return new SceneObject("Feelings", at: place)
        {
            new UIEmotions
            {
                emotions = emotions, icon = picture, canvas = group, views = views, visibleCallback = sight,
                happyClips = VillagerSounds.Voice(manner, "happy"), sadClips = VillagerSounds.Voice(manner, "help"),
                noWaterClips = VillagerSounds.Voice(manner, "thirsty"),
                hungryClips = VillagerSounds.Voice(manner, "hungry"),
                homelessClips = VillagerSounds.Voice(manner, "sad"),
            },
            Compose(picture, default, group),
        };
    }

    /// <summary>Returns the bubble of a traveller, who only shows his feelings at the market stall.</summary>
    public static SceneObject Over(out UIEmotion emotion)
    {
        var picture = new Image { keepsAspect = true };
        emotion = new UIEmotion
        {
            emotionSprites = [Sprite.Pictogram("star")], emotionColour = Palette.Gold, emotionIcon = picture
        };
        return Compose(picture, place, emotion);
    }

    static SceneObject Compose(Image picture, Vector3 at, EngineObject owner)
    {
        var tip = Shapes.Disc("Tip", Anchor.Centre, default, 17, Palette.Cream);
        var told = StaysInSight.Told(
            tip,
            Shapes.Fill("Face", Palette.Cream, 44),
            Ui.Object("Picture", Anchor.Centre, new Vector2(PicturePixels), default, picture));
        var inSight = told.Get<StaysInSight>()!;
        (inSight.tip, inSight.pointsTo) = (tip.transform, new Vector2(0, -SizePixels / 2));
        (inSight.thing, inSight.halfThing) = (body - place, new Vector2(0.5f, 0.7f));
        inSight.isNeverBelow = inSight.takesListsPlace = true;
        return Ui.InWorld("Bubble", at, new Vector2(SizePixels), 0, owner, new LookAtCameraAnimation(), told);
    }
}
