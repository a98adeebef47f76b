using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Interface;

/// What newcomers are shown: a hand that steers.
public static class Lessons
{
    public static SceneObject Compose()
    {
        var cursor = Ui.Object("Hand", Anchor.Centre.By(0.38f, 0.95f), new Vector2(130), new Vector2(52, -56), new Image { sprite = Sprite.Pictogram("hand") });
        var hand = Lesson("Steering Hand", new Vector2(0, 300), new InfinityTutor { infinityCursor = (RectTransform)cursor.transform },
            Shapes.Disc("Stick", Anchor.Centre, default, 120, Palette.White(0.28f)), cursor);
        var text = new Label { text = "Drag to walk", size = 54, outline = Palette.Shadow };
        var words = Lesson("Hint", new Vector2(0, 470), new TextTutor { tutorialText = text },
            Ui.Object("Text", Anchor.Centre, new Vector2(700, 60), default, text, new LocalizationComponent { key = "hint_walk" }));
        return GameInterface.Screen("Lessons", hand, words);
    }

    static SceneObject Lesson(string name, Vector2 at, params EngineObject[] parts)
    {
        var lesson = Ui.Object(name, Anchor.Bottom, default, at, [new CanvasGroup { blocksTouches = false }, .. parts]);
        lesson.SetActive(false);
        return lesson;
    }
}
