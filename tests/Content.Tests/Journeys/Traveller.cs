using System;
using System.IO;
using System.Linq;
using Dunefall.Content.Loading;
using Dunefall.Content.Tests.Playthrough;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Testing;

namespace Dunefall.Content.Tests.Journeys;

/// The stranger on his journeys, with a save of his own: he begins at any step of the story, and the game may be closed or
/// killed under his hands.
sealed class Traveller : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly Diary diary = new();

    public Stage Stage { get; } = new();

    /// Each journey finds its place as on the first day, and says so.
    public string Problems => string.Join("\n", Stage.Problems.Distinct().Where(static text => text != "Instant reset save !"));

    /// What he carries, and what he has won and not picked up yet. There is no bag on the map.
    public static string? Belongings => DiNodeExternal.TryGet(out CharacterInventory? bag) ? string.Join(", ", bag.Collection.GetSlots()
        .Select(static slot => (slot.element.name, slot.amount))
        .Concat(SceneManager.FindAll<PickUpResource>().Where(static one => one.IsLoot).Select(static one => (one.resourceType.name, one.resourceAmount)))
        .GroupBy(static one => one.name, static one => one.Item2).Select(static kind => $"{kind.Sum()} {kind.Key}").Order()) : null;

    public Traveller(string step)
    {
        Begin(step);
    }

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public static int Has(CommonItem item) => DiNodeExternal.Get<CharacterInventory>()!.Collection.GetAmount(item);

    /// Again, after it was closed or killed.
    public void Start(bool isClosed)
    {
        if (isClosed)
            Application.End();
        ProcessState.Reset();
        Begin();
    }

    void Begin(string? step = null)
    {
        Launch.Begin(folder, LoadingScene.Name, isDebug: step is not null, step);
        SaveServicePrefs.SetInt("Cutscene01_done", 1);
        Stage.RunUntil(static () => Launch.IsWorldSeen && (SceneManager.Active.Name == SceneNames.Map || SceneNames.IsLocation(SceneManager.Active.Name)), seconds: 20);
        Stage.Frames(2);
    }

    /// From scene to scene, until he is called away.
    public void Play(Func<string, bool> isCalledAway)
    {
        while (true)
        {
            var session = new Session(Stage, diary, isCalledAway);
            try
            {
                if (SceneManager.Active.Name == SceneNames.Map)
                    new MapReader(session, null).Travel();
                else
                    new Stranger(session).Play();
                return;
            }
            catch (OperationCanceledException)
            {
                if (!session.HasLeft)
                    return;
            }
        }
    }
}
