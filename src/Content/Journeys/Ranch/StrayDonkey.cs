using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Upgrades.Rooms;

namespace Dunefall.Content.Journeys.Ranch;

/// <summary>A donkey that somebody has nailed up in a pen. It has smelt a buried chest, and shows the hero who frees it
/// where to dig.</summary>
static class StrayDonkey
{
    public const string Name = "Stray Donkey";
    public const string Boards = "Pen Boards";

    /// <summary>Makes a donkey that bolts as soon as it is free, and stops only at the chest.</summary>
    public static void BoltFrom(SceneObject pen, string chest)
    {
        var donkey = NailedUpIn(pen, out var boards);
        pen.Add(new SceneObject("Bolting")
        {
            new Awaited(() => boards.IsDestructed, new Surprise(pen, new Vector3(0, 0, 2), 20, 2),
                () => RunTo(donkey, chest))
        });
    }

    /// <summary>Makes a donkey that follows the hero as far as the gate, and runs ahead to the chest when the gate
    /// opens.</summary>
    public static void ComeAlongFrom(SceneObject pen, string chest)
    {
        var donkey = NailedUpIn(pen, out var boards);
        boards.onFelled += _ => donkey.Accompany(DiNodeExternal.Get<PlayerRoot>()!.transform);
        pen.Add(new SceneObject("Ahead")
        {
            new Awaited(() => boards.IsDestructed && IsGateOpen, null, () => RunTo(donkey, chest))
        });
    }

    static bool IsGateOpen => SceneManager.Active.FindObject(Doors.Name)!.Get<Door>()!.IsOpen;

    static Following NailedUpIn(SceneObject pen, out ExtractableResource boards)
    {
        const float speed = 6;
        // The donkey looks south, whichever way its pen opens.
        var donkey = Animal.Tame(Animal.Donkey(0, 0.4f, 200 - pen.transform.LocalEulerAngles.Y), speed);
        var nailed = Mineable.PenBoards.Standing("Ranch", 0, 0);
        donkey.name = Name;
        new Things(pen)[RanchThings.Gap].Add(new SceneObject(Boards) { nailed });
        pen.Add(donkey);
        boards = nailed.Get<ExtractableResource>()!;
        return donkey.Get<Following>()!;
    }

    /// <summary>The donkey stops at the edge of the sand, on the side where the hero comes from, and moves up to the
    /// chest as he digs.</summary>
    static void RunTo(Following donkey, string chest)
    {
        const float besideMetres = 1.4f;
        var goal = SceneManager.Active.FindObject(chest)!.transform;
        var offset = (DiNodeExternal.Get<PlayerRoot>()!.transform.Position - goal.Position) with { Y = 0 };
        donkey.Follow(goal, near: 0.2f, waiting: Animal.Digs, place: Vector3.Normalize(offset) * besideMetres);
    }
}
