using System.IO;
using Dunefall.Content.Interface.Debug;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Storage;
using Dunefall.Game.DevTools;

namespace Dunefall.Content.Galleries;

/// <summary>A studio for pictures of the hero, who cheers on a turning stand. F12 saves a picture.</summary>
public static class Studio
{
    public static IReadOnlyList<SceneObject> Compose()
    {
        var show = new SimplePlay
        {
            clip = "cheer", sound = AudioClips.Find("fanfare_tree_1"),
            effect = new SceneObject("Effect", active: false) { new ParticleEffect { kind = ParticleKind.Confetti } },
        };
        var floor =
            new UIDebugSwitchGround { materials = [Colour.White, Colour.Hex("#F2D9A0"), Colour.Hex("#8FD0C8")] };
        SceneObject again = DebugLook.Button("Again", show.Play);
        SceneObject colour = DebugLook.Button("Other Ground", floor.SwitchMaterial);
        DebugLook.Hold(again, Anchor.BottomLeft, new Vector2(DebugLook.Edge));
        DebugLook.Hold(colour, Anchor.BottomLeft, new Vector2(2 * DebugLook.Edge + DebugLook.Width, DebugLook.Edge));
        var stand = new SceneObject("Stand")
        {
            new EditorRotateAnimation { speed = new Vector3(0, 30, 0) },
            new SceneObject("Floor") { new MeshView { model = "site_floor", isStatic = false } },
            new SceneObject("Hero", new Vector3(0, 0.2f, 0), 180, 1.15f)
            {
                new Animator
                {
                    controller = new AnimatorController("people_clips")
                    {
                        layers = [new AnimatorLayer("Body")
                        {
                            states = [new("idle", "idle"), new("cheer", "cheer") { transitions = [new("idle")] }]
                        }],
                    },
                },
                new PeopleView { model = "hero" }, show, show.effect,
            },
        };
        var tiles = stand.transform.Children[0];
        tiles.sceneObject.tag = "Floor";
        tiles.LocalScale = new Vector3(3);
        return
        [
            CastGallery.Camera(new Vector3(0, 3, -6.2f), 16),
            new SceneObject("Ground") { new Ground() },
            stand,
            new SceneObject("Pictures")
            {
                new RealtimeCapture { outputPath = Path.Combine(DataFolder.Root, "pictures") }, floor
            },
            Ui.OnScreen("Buttons", again, colour),
        ];
    }
}
