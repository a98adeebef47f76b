using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Production;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Machines;

/// <summary>What a machine tells about itself.</summary>
static class MachineDisplay
{
    const float Icon = 74;
    const float Bubble = 100;

    /// <summary>Fewer are only on their way to the hero.</summary>
    public const int WorthTelling = 3;

    /// <summary>What it makes of what, how much of it waits, and how far the next piece is.</summary>
    public static SceneObject Progress(ResourcesFactory factory, Vector3 at)
    {
        Image bar = new() { fillAmount = 0 };
        Image takes = new();
        Image gives = new();
        var waiting = new Label { size = 34, outline = Palette.Shadow };
        return Ui.InWorld("Progress", at, new Vector2(170, ProgressBar.Height), 0,
            new UIFactoryProgress
            {
                factory = factory, sliderImage = bar, resourceInputIcon = takes,
                resourceOutputIcon = gives, factoryStatus = waiting
            },
            StaysInSight.Told(
                ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Gold, Palette.GoldLip),
                Ui.Object("Takes", Anchor.Left.By(0.5f, 0.5f), new Vector2(Icon), default, takes),
                Ui.Object("Gives", Anchor.Right.By(0.5f, 0.5f), new Vector2(Icon), default, gives),
                Ui.Object("Waiting", Anchor.Fill, default, default, waiting)));
    }

    /// <summary>"12/40" with the picture of what is stored out of sight.</summary>
    public static SceneObject Stock(ResourcesCargo pile, Vector3 at)
    {
        var icon = new Image();
        var amount = new Label();
        return Ui.InWorld("Stock", at, new Vector2(220, CounterPill.Height), 0, new LookAtCameraAnimation(),
            new ResourcesCargoCounterUI { resourcesCargo = pile, counterLabel = amount, icon = icon },
            StaysInSight.Told(CounterPill.Compose("Pill", Anchor.Centre, default, 220, icon, amount)));
    }

    /// <summary>Calls for something that is needed there, and right there: it never goes aside to another
    /// plant.</summary>
    public static SceneObject Wanted(string icon, Vector3 at) =>
        Ui.InWorld("Wanted", at, new Vector2(78), 0, new LookAtCameraAnimation(),
        Ui.Object("Thing", Anchor.Fill, default, default, new Breathing(),
            new Image { sprite = Sprite.Icon(icon), keepsAspect = true }));

    /// <summary>Calls for somebody who takes it in hand: the tool in a bubble, over the place where he
    /// stands.</summary>
    public static SceneObject Vacant(string tool, Vector3 at) =>
        Ui.InWorld("Vacant", at, new Vector2(Bubble), 0, new LookAtCameraAnimation(),
        StaysInSight.Told(
            Shapes.Shadow(Bubble / 2, 0.3f, 14, 8),
            Shapes.Fill("Rim", Colour.White, Bubble / 2),
            Shapes.Fill("Field", Palette.PaleGold, Bubble / 2, edge: 7),
            Ui.Object("Tool", Anchor.Centre, new Vector2(Icon), default, new Breathing { size = 1.2f },
                new Image { sprite = Sprite.Icon(tool), keepsAspect = true })));

    /// <summary>"12/60" or "MAX" over a pile.</summary>
    public static SceneObject Amount(ResourcesCargo pile)
    {
        var amount = new Label { size = 34, outline = Palette.Shadow };
        var full = Ui.Object("Full", Anchor.Fill, default, default,
            new Label { text = "MAX", size = 34, colour = Palette.Gold, outline = Palette.Shadow },
            new LocalizationComponent { key = "max" });
        var sign = Ui.InWorld("Amount", default, new Vector2(110, 40), 0,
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
}
