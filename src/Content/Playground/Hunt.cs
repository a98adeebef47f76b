using Dunefall.Content.Effects;
using Dunefall.Content.Items;
using Dunefall.Content.Mining;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.GameConditions;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Sounds;
using Dunefall.Game.Spare.Player.View;
using Dunefall.Game.Spare.Quests.Actions;
using Dunefall.Game.Spare.Quests.GameConditions;
using Dunefall.Game.Spare.Villagers.Homes;
using static Dunefall.Content.Quests.Goal;

namespace Dunefall.Content.Playground;

/// <summary>A treasure hunt: a stone tells where a chest lies. Its steps use actions and conditions that the village's
/// story doesn't need.</summary>
static class Hunt
{
    public const string Sand = "Sand Test";

    const string Tent = "Tent";
    const string Quarry = "Quarry";
    const string Prize = "Hunt Prize";
    const string Clue = "playground_clue";
    const string Found = "found";
    const float InSightMetres = 3;

    static Player_Compass Compass => DiNodeExternal.Get<PlayerRoot>()!.GetInChildren<Player_Compass>()!;

    /// <summary>Makes the chest, which appears when the sand above it is gone.</summary>
    public static SceneObject Hide(float x, float z)
    {
        var prize = new SceneObject(Prize, at: new Vector3(x, 0, z)) { Chest.Gold.Standing("Hunt Chest", 0, 0) };
        prize.SetActive(false);
        return prize;
    }

    public static QuestLine Story(PlayerCameraPoint eye) => new(
        new("hunt_stone", BreakAny(Quarry))
        {
            picture = "i_stone", pointAt = Quarry, neededTool = (Tool.Pickaxe, 3),
            atEnd = [static _ => new Set_SaveKey { key = Clue, value = Found }],
        },
        new("hunt_way",
            static things => new OnPlayerCloseToPoint { targetPoint = things[Prize].transform, distance = 6 })
        {
            picture = "i_sand",
            atStart =
            [
                static things =>
                    new CustomAction
                    {
                        onActionFire = () => Compass.SetNewTarget(things[Prize].transform, InSightMetres)
                    },
            ],
            atEnd =
            [
                // The hero takes the vacuum in his hand and can't put it away during the next step.
                static _ => new Player_SetEqupment { item = Tool.Hoover },
                static _ => new Player_LockSandToolWear { state = true },
            ],
        },
        new(
            "hunt_sand", _ => new OnFindSavedKey { key = Clue, value = Found },
            things => new OnCleanedSandPlace { sandPlane = things.Get<SandPlaneGameplay>(Sand) })
        {
            picture = "i_sand", lookAt = Sand, pause = 3,
            atEnd =
            [
                static _ => new Player_LockSandToolWear { state = false },
                static _ => new Player_ExecuteEqupment { item = Tool.Hoover },
                static things => new CustomAction { onActionFire = () => Compass.ClearTarget(things[Prize].transform) },
                things => new SetActive_SceneObject { go = things[Prize], enableDelay = 0.8f },
                things => new CameraSetTarget
                {
                    target = things[Prize].transform, playerCameraPoint = eye, startDelay = 0.2f, lookDelay = 2
                },
            ],
        },
        new("hunt_chest", Break(Prize))
        {
            picture = "i_chest",
            atEnd =
            [
                things => new DelayedAction
                {
                    delay = 0.6f,
                    onActionStart = () => Cheer(things[Prize]),
                    onActionEnded = () => Cheer(things[Prize]),
                },
                things => new AddVillagePlace { place = things.Get<VillagePlace>(Tent) },
            ],
        },
        new("hunt_end", static _ => new EmptyCondition()));

    /// <summary>Makes a line from the hero straight across the sand to the chest.</summary>
    public static SceneObject Pointer()
    {
        var line = new LineView
        {
            points = [default, default], width = 0.18f, colours = new Gradient(Palette.Gold.WithAlpha(0), Palette.Gold)
        };
        return new SceneObject("Compass")
        {
            new Player_Compass { LineRenderer = line }, new SceneObject("Line", active: false) { line }
        };
    }

    /// <summary>A tent that offers a place to sleep once the hero has found the chest.</summary>
    public static SceneObject Camp(float x, float z) => new(Tent, new Vector3(x, 0, z))
    {
        Prop.Plain("shade", 0, 0),
        Prop.Plain("cushions", 0, 0),
        new VillagePlace { places = 1, Enabled = false },
    };

    static Func<Things, Condition> BreakAny(string place) =>
        things => new ExtractableResourceConditions.OnDestroy
        {
            resources = things[place].GetAllInChildren<ExtractableResource>(includeInactive: true), isAny = true,
        };

    static void Cheer(SceneObject place)
    {
        DiNodeExternal.Get<FxService>()?.PlayPooled(place.transform.Position, EffectList.Confetti.Name);
        PassingSound.Play(AudioClips.FindAll("firework").PickOther()!, place.transform.Position);
    }
}
