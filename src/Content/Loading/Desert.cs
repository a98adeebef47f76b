using Dunefall.Content.Interface;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Loading;

/// <summary>The desert behind the game's name while the game loads: sky, sun and dunes. Sand trickles from the sky and
/// forms a new dune.</summary>
static class Desert
{
    static readonly Anchor horizon = new(new(0.5f, 0.34f), new(0.5f, 0.34f), new(0.5f, 1));

    public static SceneObject Compose(Slider bar) => GameInterface.Screen("Desert",
        GameInterface.Screen("Sky", new Image { colour = Colour.Hex("#FFDCB8") }),
        Ui.Object("Glow", horizon.By(0.5f, 0.4f), new Vector2(1500), default,
            new Image { sprite = Sprite.SoftDisc, colour = Colour.Hex("#FFF3D6") }),
        Dune("Farthest Dune", "#F6C992", new Vector2(620, 60), new Vector2(1900, 500)),
        Dune("Far Dune", "#F3BE86", new Vector2(-760, 90), new Vector2(2300, 560)),
        Ui.Object("Trickle", horizon.By(0.5f, 0), new Vector2(14, 2000), new Vector2(24, -200),
            new Image { colour = Colour.Hex("#FBC67D") }),
        Ui.Object("Heap", horizon.By(0.5f, 0), new Vector2(900), new Vector2(0, -300),
            new Image { sprite = Sprite.Pictogram("dune") }, new GrowingHeap { bar = bar }),
        Dune("Near Dune", "#ED9E59", new Vector2(-420, -90), new Vector2(4600, 1500)),
        Dune("Nearest Dune", "#E58A36", new Vector2(900, -230), new Vector2(4200, 1300)));

    /// <summary>Composes a dune: an ellipse of which only the upper edge is visible.</summary>
    static SceneObject Dune(string name, string colour, Vector2 at, Vector2 size)
    {
        var dune = Ui.Object(name, horizon, new Vector2(size.Y), at,
            new Image { sprite = Sprite.Disc, colour = Colour.Hex(colour) });
        dune.transform.LocalScale = new Vector3(size.X / size.Y, 1, 1);
        return dune;
    }
}
