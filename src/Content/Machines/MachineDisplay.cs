using Dunefall.Content.Interface;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Machines;

/// <summary>Signs above machines and piles that show what they hold and what they need.</summary>
static class MachineDisplay
{
    const float IconSize = 74;
    const float BubbleSize = 100;

    /// <summary>Smallest amount for which a pile shows its number. Fewer items are usually just on their way to the
    /// hero.</summary>
    const int WorthTelling = 3;

    /// <summary>Composes the bar above a machine: the items that it takes and makes, how many wait inside, and how far
    /// the next piece is.</summary>
    public static SceneObject Progress(ResourcesFactory factory, Vector3 at)
    {
        Image bar = new() { fillAmount = 0 };
        Image takes = new();
        Image gives = new();
        var waiting = new Label { size = 34, outline = Palette.Shadow };
        return Sign("Progress", at, new Vector2(170, ProgressBar.Height),
            new UIFactoryProgress
            {
                factory = factory, sliderImage = bar, resourceInputIcon = takes,
                resourceOutputIcon = gives, factoryStatus = waiting
            },
            StaysInSight.Told(
                ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Gold, Palette.GoldLip),
                Ui.Object("Takes", Anchor.Left.By(0.5f, 0.5f), new Vector2(IconSize), default, takes),
                Ui.Object("Gives", Anchor.Right.By(0.5f, 0.5f), new Vector2(IconSize), default, gives),
                Ui.Object("Waiting", Anchor.Fill, default, default, waiting)));
    }

    /// <summary>Composes a counter such as "12/40" for items that are stored out of sight.</summary>
    public static SceneObject Stock(ResourcesCargo pile, Vector3 at)
    {
        var icon = new Image();
        var amount = new Label();
        return Ui.InWorld("Stock", at, new Vector2(220, CounterPill.Height), 0, new LookAtCameraAnimation(),
            new ResourcesCargoCounterUI { resourcesCargo = pile, counterLabel = amount, icon = icon },
            StaysInSight.Told(CounterPill.Compose("Pill", Anchor.Centre, default, 220, icon, amount)));
    }

    /// <summary>Composes a sign for an item that is needed at this very spot.</summary>
    public static SceneObject Wanted(string icon, Vector3 at) =>
        Ui.InWorld("Wanted", at, new Vector2(78), 0, new LookAtCameraAnimation(),
        StaysInSight.ToldHere(
            Ui.Object("Thing", Anchor.Fill, default, default, new Breathing(),
                new Image { sprite = Sprite.Icon(icon), keepsAspect = true })));

    /// <summary>Composes a sign that a villager is needed for a job. It shows the job's tool above the place where the
    /// villager would stand.</summary>
    public static SceneObject Vacant(string tool, Vector3 at) =>
        Ui.InWorld("Vacant", at, new Vector2(BubbleSize), 0, new LookAtCameraAnimation(),
        StaysInSight.Told(
            Shapes.Shadow(BubbleSize / 2, 0.3f, 14, 8),
            Shapes.Fill("Rim", Colour.White, BubbleSize / 2),
            Shapes.Fill("Field", Palette.PaleGold, BubbleSize / 2, edge: 7),
            Ui.Object("Tool", Anchor.Centre, new Vector2(IconSize), default, new Breathing { size = 1.2f },
                new Image { sprite = Sprite.Icon(tool), keepsAspect = true })));

    /// <summary>Composes the number above a pile, such as "12/60" or "MAX".</summary>
    public static SceneObject Amount(ResourcesCargo pile)
    {
        var amount = new Label { size = 34, outline = Palette.Shadow };
        var full = Ui.Object("Full", Anchor.Fill, default, default,
            new Label { text = "MAX", size = 34, colour = Palette.Gold, outline = Palette.Shadow },
            new LocalizationComponent { key = "max" });
        var sign = Sign("Amount", default, new Vector2(110, 40),
            new UICargo { offsetY = 1, maxText = (RectTransform)full.transform, countText = amount },
            new LookAtCameraAnimation(),
            StaysInSight.Told(full, Ui.Object("Count", Anchor.Fill, default, default, amount)));
        var canvas = sign.Get<Canvas>()!;
        canvas.Enabled = false;
        pile.onResourceAdded += Refresh;
        pile.onSlotsChanges += Refresh;
        return sign;

        void Refresh() => canvas.Enabled = pile.count >= WorthTelling;
    }

    /// <summary>Composes a sign that is hidden during scenes and camera flights. It could lie in front of what is
    /// shown. On flights that the player has asked for, it stays and tells him what the machine needs.</summary>
    static SceneObject Sign(string name, Vector3 at, Vector2 size, params ReadOnlySpan<EngineObject> parts)
    {
        var group = new CanvasGroup();
        var clear = new ClearView(group)
        {
            isInTheWay = static () => Spotlight.IsWatching && !CameraStaticService.IsRunning
        };
        return Ui.InWorld(name, at, size, 0, [group, clear, .. parts]);
    }
}
