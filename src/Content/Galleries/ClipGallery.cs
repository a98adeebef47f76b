using System.Linq;
using Dunefall.Content.People;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Models;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Galleries;

/// <summary>A scene that shows every animation of people, with its name and with the things that belong into their
/// hands.</summary>
public static class ClipGallery
{
    const int PeoplePerRow = 14;
    const float MetresApart = 1.8f;
    const float RowMetres = 3.15f;
    const float TiltDegrees = 47;

    static readonly (string Clip, string Who, (string, string)[] Things)[] known =
    [
        ("idle", "hero", []), ("walk", "hero", []), ("run", "hero", []), ("swim", "hero", []),
        ("ride", "hero", [("monowheel", "root")]), ("ride_left", "hero", [("monowheel", "root")]),
        ("ride_right", "hero", [("monowheel", "root")]),
        ("mine", "hero", Hand("pickaxe_3")), ("mine_stop_short", "hero", Hand("pickaxe_3")),
        ("mine_stop_long", "hero", Hand("pickaxe_3")),
        ("vacuum", "hero", Hand("hoover_1")), ("burn", "hero", Hand("burner")),
        ("extinguish", "hero", Hand("extinguisher")),
        ("kick", "hero", []), ("binoculars", "hero", Hand("binoculars")),
        ("mount", "hero", []), ("water", "mira", Hand("watering_can")),
        ("work", "joss", Hand("hammer")), ("stir", "bram", Hand("ladle")),
        ("drum", "edda", [("drum", "spine")]), ("repair", "hugo", Hand("wrench")),
        ("sharpen", "tilda", Hand("pickaxe_2")), ("sweep", "mira", Hand("broom")),
        ("saw", "joss", Hand("saw")), ("look_out", "ada", Hand("telescope")),
        ("eat_bowl", "sol", [("spoon", "tool_r"), ("bowl", "hand_l")]),
        ("drink", "wren", Hand("cup")), ("walk_stick", "gus", Hand("stick")), ("cheer_stick", "gus", Hand("stick")),
        ("cheer_fist", "hugo", Hand("wrench")),
        ("offer", "rufus", []),
        ("cheer_salute", "nils", []),
        ("whistle", "nils", Hand("whistle")),
        ("harvest", "wren", []),
    ];

    public static IReadOnlyList<SceneObject> Compose()
    {
        // The cast gallery shows each villager's own way to stand, so those clips are left out here.
        var others = Model.Find("people_clips")
            .Clips.Keys.Where(clip => !clip.StartsWith("idle_") && known.All(one => one.Clip != clip));
        string[] people = ["mira", "bram", "joss", "tilda", "ada", "wren", "hugo", "nils", "edda", "sol", "pip", "gus"];
        var all = known.Concat(others.Select((clip, i) => (clip, people[i % people.Length], ((string, string)[])[])))
            .ToArray();
        float middle = (all.Length - 1) / PeoplePerRow / 2f;
        return
        [
            CastGallery.Camera(new Vector3(0, 42.5f, -39.8f), TiltDegrees, fieldOfView: 15.6f),
            new SceneObject("Ground") { new Ground() },
            .. all.SelectMany((one, i) => Show(
                one.Item1, one.Item2, one.Item3,
                new Vector3((i % PeoplePerRow - (PeoplePerRow - 1) / 2f) * MetresApart, 0,
                    (middle - i / PeoplePerRow) * RowMetres))),
        ];
    }

    static (string, string)[] Hand(string thing) => [(thing, "tool_r")];

    static IEnumerable<SceneObject> Show(string clip, string who, (string, string)[] things, Vector3 at) =>
    [
        Performer.Create(who == "hero" ? who : "villager_" + who, clip, at, 180, things),
        Ui.InWorld("Name", at + new Vector3(0, 0.1f, -0.85f), new Vector2(MetresApart * 100, 40), TiltDegrees,
            Ui.Object("Text", Anchor.Fill, default, default,
                new Label { text = clip.Replace('_', ' '), size = 36, minSize = 20, outline = Palette.Plum })),
    ];
}
