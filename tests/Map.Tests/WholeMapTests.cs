using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Xunit;

namespace Dunefall.Map.Tests;

/// <summary>Tests the map at the end of the story, when every place on it is known.</summary>
public sealed class WholeMapTests : IDisposable
{
    const string All = "Home go, Loneranch go, Station go";

    readonly Traveller player = new("free");

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_game_closed_or_killed_on_the_map_starts_there_again_with_the_same_places_open(bool isClosed)
    {
        LookAtMap();
        player.Start(isClosed);
        player.Stage.Run(8);
        Assert.Equal((SceneNames.Map, All), (SceneManager.Active.Name, Places));
        // A player whose game was killed before the next save is told again how journeys work.
        Assert.Equal(!isClosed, ExplainsJourneysOnceAPlaceIsChosen());
        Assert.Equal("", player.Problems);
    }

    /// <summary>Every save of an older version names the pinewood, so that is no problem to report.</summary>
    [Theory]
    [InlineData((LocationType)77, true), InlineData(LocationType.Pinewood, false)]
    public void A_place_in_the_save_that_no_longer_exists_is_ignored_and_the_others_stay_open(LocationType gone,
        bool isReported)
    {
        LookAtMap();
        var save = DiNodeExternal.Get<SaveService>()!;
        var map = (ExpeditionMap3d.SaveData)SceneManager.Find<ExpeditionMap3d>()!.Save();
        map.locations.Insert(0, new() { locationType = gone, isUnlock = true });
        save.SetSaveData("expedition_map_3d", map);
        SaveService.SetExternalSaveData(
            "expedition_map_tutorial_save",
            new UIExpedition.SaveData
            {
                preset = new() { enable = true, location = gone, cameraToLocation = true },
                openLocations = [gone], enterLocation = gone,
            });
        save.ForceSave();
        player.Start(isClosed: false);
        player.Stage.Run(8);
        Assert.Equal(All, Places);
        Assert.False(SceneManager.Find<ExpeditionMap3d>()!.DragTransform.IsMoveTo);
        Assert.Equal(isReported, player.Problems.Contains("77"));
        if (!isReported)
            Assert.Equal("", player.Problems);
    }

    [Fact]
    public void The_card_of_every_journey_states_its_goal()
    {
        LookAtMap();
        var card = UIManager.GetModule<UIExpedition>()!.Popup;
        foreach (var place in Destinations.Places)
        {
            place.ResetEvent();
            var goals = Enumerable.Range(0, place.maxLevels).Select(level =>
            {
                place.SetLevel(level);
                card.Show(place.scene, TypeScreen.Enter, place);
                card.Hide();
                return card.targetText.text;
            }).ToArray();
            Assert.DoesNotContain("", goals);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Zooming_out_with_two_fingers_or_the_wheel_does_not_move_the_map(bool isWheel)
    {
        LookAtMap();
        Touches.Script.Press(new(600, 300));
        player.Stage.Frames(5);
        Touches.Script.Move(new(640, 330));
        player.Stage.Frames(2);
        Touches.Script.Release();
        player.Stage.Run(3);
        var rig = SceneManager.Find<DragTransform>()!.transform;
        var place = rig.Position;
        var angle = Camera.Main!.fieldOfView;
        for (int i = 0; i < 20; i++)
        {
            if (!isWheel)
                MoveFingers(i);
            else if (i % 5 == 0)
                Touches.Script.TurnWheel(-1);
            player.Stage.Frames(2);
        }
        Touches.Script.Release(finger: 0);
        player.Stage.Frames(4);
        Touches.Script.Release(finger: 1);
        player.Stage.Run(1);
        Assert.InRange(Camera.Main.fieldOfView, angle + 3, angle + 10);
        Assert.InRange(Vector3.Distance(place, rig.Position), 0, 0.05f);

        static void MoveFingers(int step)
        {
            Vector2 first = new(300 + 5 * step, 300);
            Vector2 second = new(700 - 5 * step, 300);
            if (step == 0)
                Touches.Script.Press(first);
            else if (step == 2)
                Touches.Script.Press(second, finger: 1);
            Touches.Script.Move(first);
            Touches.Script.Move(second, finger: 1);
        }
    }

    [Theory]
    [InlineData(1280, 720), InlineData(540, 960), InlineData(3840, 1080)]
    public void Clouds_hide_the_end_of_the_map_from_a_player_who_zooms_out_at_its_northern_edge(int width, int height)
    {
        Screen.Resize(width, height);
        LookAtMap();
        var rig = SceneManager.Find<DragTransform>()!;
        var clouds = SceneManager.FindAll<MeshView>().FindAll(static thing => thing.model.StartsWith("map_cloud"));
        foreach (float aside in (ReadOnlySpan<float>)[-20, 20])
        {
            rig.MoveTo(new Vector3(aside, 0, 45), instant: true);
            rig.UpdateZoom(active: true, -1000);
            player.Stage.Run(2);
            for (int x = 0; x <= width; x += width / 20)
                Assert.True(IsCloudAt(new Vector2(x, height)), $"no cloud at the upper edge, {x} pixels from the left");
        }
        Screen.Resize(1280, 720);

        bool IsCloudAt(Vector2 pixel)
        {
            var (eye, direction) = Camera.Main!.RayThrough(pixel);
            for (float metres = 0; eye.Y + direction.Y * metres > 0; metres += 0.2f)
                if (clouds.Exists(cloud => cloud.Bounds.Contains(eye + direction * metres)))
                    return true;
            return false;
        }
    }

    [Fact]
    public void The_lookout_opens_the_map_at_the_station_and_the_hero_puts_the_binoculars_away_afterwards()
    {
        var place = SceneManager.Active.FindObject("Lookout Spot")!.transform.Position;
        var hero = SceneManager.Find<PlayerRoot>()!;
        hero.Get<Rigidbody>()!.Position = place;
        player.Stage.Run(1);
        Assert.True(hero.transform.Forward.Z < -0.2f, "The hero turns his back to the camera.");
        Assert.NotNull(DiNodeExternal.Get<CharacterEquipment>()!.GetSlot(Tool.Binoculars));
        player.Stage.RunUntil(static () => SceneManager.Active.Name == SceneNames.Map, 12);
        player.Stage.Run(1);
        var map = SceneManager.Find<ExpeditionMap3d>()!;
        var station = map.locations.Find(static one => one.GetLocationType == LocationType.Station)!;
        Assert.InRange(Vector3.Distance(map.DragTransform.transform.Position, station.CameraPoint.Position), 0, 3);
        UIManager.GetModule<UIExpedition>()!.OnHomeClick();
        player.Stage.RunUntil(static () => SceneManager.Active.Name == SceneNames.Home, 12);
        player.Stage.Run(4);
        Assert.Equal((SceneNames.Home, true), (SceneManager.Active.Name, User.GetInput().inputEnabled));
        Assert.Null(DiNodeExternal.Get<CharacterEquipment>()!.GetSlot(Tool.Binoculars));
        Assert.Equal("", player.Problems);
    }

    void LookAtMap()
    {
        UIManager.GetModule<UIExpedition>()!.OnShowClick();
        player.Play(static _ => SceneManager.Active.Name == SceneNames.Map);
        player.Stage.Run(8);
        Assert.Equal(All, Places);
        Assert.True(ExplainsJourneysOnceAPlaceIsChosen());
    }

    bool ExplainsJourneysOnceAPlaceIsChosen()
    {
        var card = UIManager.GetModule<UIExpedition>()!.Popup;
        var lesson = UIManager.GetModule<UIExpeditionInfo>()!;
        card.Show(Destinations.Loneranch.scene, TypeScreen.Enter, Destinations.Loneranch);
        player.Stage.Run(0.5);
        bool isExplained = lesson.IsShowed;
        if (isExplained)
            lesson.Hide();
        card.Hide();
        player.Stage.Run(0.5);
        return isExplained;
    }

    static string Places =>
        string.Join(", ", SceneManager.Find<ExpeditionMap3d>()!.locations.Select(static place => place switch
        {
            { IsUnlock: false } => $"{place.GetLocationType} closed",
            { buttonTravel.ActiveSelf: true } => $"{place.GetLocationType} go",
            _ => $"{place.GetLocationType} nothing",
        }));
}
