using Dunefall.Content.People;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Spare.Core.Cameras;
using Dunefall.Game.Spare.Motion.Playing;
using Dunefall.Game.Spare.Motion.Props;
using Dunefall.Game.Spare.Motion.Wearing;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Playground;

/// <summary>A dance floor whose fields play a note when the hero steps on them. Behind it stand drums that throw back
/// anyone who runs into them, and two listeners who cheer when that happens.</summary>
static class DanceFloor
{
    /// <summary>Number of fields along each side.</summary>
    const int Fields = 4;
    const float FieldMetres = 1.25f;

    static readonly Vector3 slab = new(0.95f, 0.08f, 0.95f);

    static readonly Vector3 middle = new Vector3(Fields - 1, 0, Fields - 1) / 2;
    static readonly Colour[] colours = [Palette.Teal, Palette.Cream, Palette.Coral, Palette.Gold];

    /// <summary>The ways in which the listeners cheer.</summary>
    static readonly AnimationGenericPlayConfig joy = new()
    {
        name = "Joy",
        animation = new AnimationGenericRandomPlay
        {
            animationType = AnimationType.AnimatorStatePlay, key = ["Cheer", "Wave"], crossFade = 0.2f
        },
    };

    public static SceneObject Compose(float x, float z)
    {
        SceneObject edda = Listener(Manner.Edda, -3.4f, 1.2f, 110, out var first);
        SceneObject gus = Listener(Manner.Gus, 3.4f, 0.8f, 250, out var second);
        return new SceneObject("Dance Floor", at: new Vector3(x, 0, z))
        {
            Floor(),
            Drum(-1.7f, 3.5f, 0.9f),
            Drum(0, 3.9f, 1),
            Drum(1.7f, 3.5f, 1.15f),
            edda,
            gus,
            Chat(edda, gus),
        };

        SceneObject Drum(float x, float z, float size) => BigDrum.Standing(x, z, size, () =>
        {
            Please(first);
            Please(second);
        });
    }

    /// <summary>Makes the talk of the two listeners. The player hears it when the hero stands near them.</summary>
    static SceneObject Chat(SceneObject edda, SceneObject gus)
    {
        SceneObject hers = Words.Over(Manner.Edda, out var she);
        SceneObject his = Words.Over(Manner.Gus, out var he);
        hers.transform.LocalPosition += edda.transform.LocalPosition;
        his.transform.LocalPosition += gus.transform.LocalPosition;
        return new SceneObject("Chat")
        {
            hers, his,
            new SceneObject("Place", at: edda.transform.LocalPosition + new Vector3(0, 2.6f, 0), layer: Layers.Trigger)
            {
                new Conversation { lines = [(she, "npc_edda_says"), (he, "npc_gus_says")] },
                new SphereCollider { radius = 0.5f, isTrigger = true },
            },
        };
    }

    static void Please(Animator listener)
    {
        var play = joy.Play(listener);
        play.OnEndLoop += play.Stop;
    }

    static SceneObject Floor()
    {
        var board = new SceneObject("Board")
        {
            new MeshView { model = "" }, new ChildMeshCombiner { combineAtCreation = true }
        };
        for (int column = 0; column < Fields; column++)
            for (int row = 0; row < Fields; row++)
                board.Add(Slab(new Vector3(column, 0, row) - middle, colours[(column + 2 * row) % colours.Length],
                    active: false));
        var light = Slab(default, Colour.White, active: false);
        var sound = new AudioSource();
        var notes = AudioClips.FindAll("pickup_note");
        var mark = new TransformConstraint { offset = TransformConstraint.Offset.X05_Y0_Z05 };
        var steps = new FieldUnderfoot { mark = mark, columns = Fields, rows = Fields };
        light.Add(mark);
        steps.onStep += (column, row) =>
        {
            sound.PlayOneShot(notes[column + 2 * row]);
            Tweening.KillOf(mark.transform);
            mark.transform.LocalScale = slab / 2;
            mark.transform.TweenScale(slab * 1.1f, 0.3f).SetEase(Ease.OutBack);
        };
        var floor = new SceneObject("Floor") { board, light, steps, sound };
        floor.transform.LocalScale = new Vector3(FieldMetres, 1, FieldMetres);
        return floor;
    }

    static SceneObject Slab(Vector3 at, Colour colour, bool active)
    {
        var one = new SceneObject("Slab", at, active: active)
        {
            new MeshView { model = "cube", tint = colour, castsShadow = false }
        };
        one.transform.LocalScale = slab;
        return one;
    }

    static SceneObject Listener(Manner manner, float x, float z, float yaw, out Animator animator)
    {
        animator = new Animator { controller = VillagerAnimations.For(manner) };
        var figure = new SceneObject(manner.Name, new Vector3(x, 0, z), yaw, layer: Layers.Wall)
        {
            animator,
            new PeopleView { model = manner.Model },
            new BlobShadow(),
            new CapsuleCollider { radius = 0.35f, height = 1.8f, center = new Vector3(0, 0.9f, 0) },
        };
        figure.transform.LocalScale = manner.size;
        return figure;
    }
}
