using Dunefall.Content.Interface;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Villagers;

/// <summary>A bubble with three dots, which shows that somebody has something to say.</summary>
static class TalkSign
{
    /// <summary>Metres from which the player can start a talk with a key.</summary>
    const float NearMetres = 2.9f;

    /// <summary>The button with which the hero starts a talk. It floats over the person who is near him.</summary>
    public static readonly Template Button = new("Talk Button", static () =>
    {
        var press = new Button();
        var hand = Lessons.Hand(new Vector2(34, -30));
        var pointing = new CanvasGroup();
        hand.Add(pointing, ClearView.BehindWindows(pointing));
        var seen = new CanvasGroup();
        var keys = new PressedByKeys { urgency = static () => PressedByKeys.Urgency.Talk };
        var sign = Look(press, keys, new ClickSound(), seen, new ClearView(seen));
        var button =
            new Player_Interactable_Behaviour_Button { canvas = sign.Get<Canvas>()!, tutorialHandObject = hand };
        press.onClick += button.OnClick;
        sign.Add(button);
        sign.Add(hand);
        sign.Add(KeyCap.Enter(press));
        return sign;
    });

    /// <summary>Returns a button over the head of a person who answers whenever he is asked.</summary>
    public static SceneObject Over(Conversation talk)
    {
        var ask = new Button();
        var sign = Look(ask, new PressedByKeys { reach = NearMetres }, new ClickSound(),
            new CanvasGroup { blocksTouches = false }, new LookAtCameraAnimation());
        sign.Add(KeyCap.Enter(ask));
        return new SceneObject("Question", at: new Vector3(0, 2.75f, 0), layer: Layers.Pickup)
        {
            new ClickToStartDialogue { dialogueController = talk, button = ask },
            // A tap on the person himself counts, too.
            new CapsuleCollider { radius = 0.6f, height = 3.4f, center = new Vector3(0, -1.1f, 0), isTrigger = true },
            sign,
        };
    }

    public static SceneObject Look(params EngineObject[] parts)
    {
        var sign = Ui.InWorld("Bubble", default, new Vector2(88), 0,
        [
            .. parts,
            Ui.Object("Tip", Anchor.Bottom.By(0.5f, 0.5f), new Vector2(30), new Vector2(0, 4),
                new Image { sprite = Sprite.Disc, colour = Colour.White }),
            Ui.Object("Face", Anchor.Fill, default, default,
                new Image { sprite = Sprite.Rounded(40), colour = Colour.White }),
            Ui.Object("Text", Anchor.Fill, default, default,
                new Label { text = "…", size = 60, colour = Palette.Plum }),
        ]);
        sign.Get<Canvas>()!.order = SignOrder.Pressable;
        return sign;
    }
}
