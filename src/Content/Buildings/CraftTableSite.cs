using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Panels;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Sounds;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>The craft table, at which the hero makes planks, tools and other things. The story switches it
/// on.</summary>
static class CraftTableSite
{
    /// <summary>Metres from the place where the hero stands to the middle of the table.</summary>
    const float BeforeTheFront = 1.8f;

    /// <summary>Size of the table in metres.</summary>
    static readonly Vector3 body = new(2, 1.5f, 1.2f);

    public static SceneObject Standing(string name, float x, float z, float yaw = 0)
    {
        var use = new Button();
        var finder = new ResourceFinder();
        var look = new CanvasGroup();
        var place = new BoxCollider
        {
            Enabled = false, size = new Vector3(body.X + 3, 2, body.Z + 6),
            center = new Vector3(0, 0.5f, 0), isTrigger = true
        };
        var plate = Plate(use);
        plate.Add(look);
        var offer = new UIPanel { canvas = look, showAnimation = UIElement.ShowAnimation.OutBack };
        var spot = HangingBoard.Compose(isForHero: null, plate, offer);
        spot.SetActive(false);
        var mat = Prop.FootMat(new(0, -1.45f));
        var table = new CraftTable { ResourceFinder = finder, place = place, panel = offer, mat = mat };
        use.onClick += table.Show;
        use.sceneObject.Add(new PressedByKeys { place = table });
        var (work, wheels) = Work(facing: -yaw);
        // The wheels also open the table from a few steps away, because they look like a button.
        wheels.onClick += () =>
        {
            if (place.Enabled)
                table.Show();
        };
        return new SceneObject(name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            table, finder,
            new MeshView { model = "craft_table" },
            new BoxCollider { size = body, center = new Vector3(0, body.Y / 2, 0) },
            new NavigationObstacle { size = body, center = new Vector3(0, body.Y / 2, 0) },
            new SceneObject("Place", at: new Vector3(0, 0, -BeforeTheFront), layer: Layers.Trigger)
            {
                place, spot, new Footprint { size = new(body.X, body.Z), distance = BeforeTheFront },
            },
            mat, work,
        };
    }

    static SceneObject Plate(Button use)
    {
        var title = new Label();
        var tab = Signboard.Tab(Signboard.TabText(title));
        Window.Translate(title, "build_craft_table", "Craft Table");
        var open = Window.WideButton("Open", Anchor.Bottom.By(0.5f, 0.5f), new Vector2(0, -24), new Vector2(186, 62),
            ButtonKind.System, use, "upgrade_panel_button_open", "OPEN", 32);
        open.Add(new LayoutElement { ignoreLayout = true }, KeyCap.Enter(use));
        var plate = Signboard.Plate("Panel", new Image { fillAmount = 0 }, tab,
            Ui.Object("Thing", Anchor.FillTop, new Vector2(0, 96), default,
                Shapes.Picture("Picture", Sprite.Icon("craft_table"), Anchor.Centre, 120)), open);
        return plate;
    }

    /// <summary>Composes the signs of work in progress: a hammer on the table, and two wheels above it that open the
    /// table when touched.</summary>
    static (SceneObject, Button) Work(float facing)
    {
        var wheels = new Button();
        SceneObject gold = Wheel("Gold Wheel", 96, new Vector2(-18, 14), Palette.Gold);
        SceneObject teal = Wheel("Teal Wheel", 70, new Vector2(36, -30), Palette.Teal);
        SceneObject tick = Marks.Check(Anchor.TopRight, new Vector2(-14, -14));
        var product = new Image { keepsAspect = true };
        var hammer = new SceneObject("Hammer", scale: 1.6f)
        {
            new HammerAnimation(),
            new SceneObject("View", yaw: 90) { new MeshView { model = "hammer", isStatic = false } },
        };
        AudioSource sawing = new() { clip = AudioClips.Find("craft_loop"), loop = true, spatialBlend = 1 };
        AudioSource done = new() { clip = AudioClips.Find("jingle_craft"), group = AudioGroup.Ui };
        var progress = new UIWorldCraftTableProcess
        {
            gear1 = gold.transform, gear2 = teal.transform, product = product,
            complete = tick, work = hammer, progressSound = sawing, compliteSound = done,
        };
        var all = new SceneObject("Work", yaw: facing)
        {
            sawing, done,
            new SceneObject("Grip", at: new Vector3(-0.3f, 1.55f, -0.8f)) { hammer },
            Ui.InWorld("Progress", new Vector3(0, 2.7f, 0), new Vector2(140), 0, new LookAtCameraAnimation(),
                Ui.Object("Bubble", Anchor.Fill, default, default, progress, wheels, new ClickSound(),
                    new StaysInSight(),
                    Shapes.Shadow(70, 0.3f, 14, 8),
                    Shapes.Fill("Rim", Colour.White, 70),
                    Shapes.Fill("Field", Colour.Hex("#E4F7FF"), 70, edge: 7),
                    gold,
                    teal,
                    Ui.Object("Product", Anchor.Centre, new Vector2(100), default, product),
                    tick)),
        };
        return (all, wheels);
    }

    static SceneObject Wheel(string name, float size, Vector2 at, Colour colour) =>
        Ui.Object(name, Anchor.Centre, new Vector2(size), at,
            new Image { sprite = Sprite.Pictogram("gear"), colour = colour });
}
