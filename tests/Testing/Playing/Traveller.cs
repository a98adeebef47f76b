using System.IO;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Testing;

/// <summary>A simulated player on his journeys. He has a save of his own, can begin at any step of the story, and goes
/// on playing after the game was closed or killed.</summary>
sealed class Traveller : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
    readonly Diary diary = new();

    public Stage Stage { get; } = new();

    public string Problems => Session.Problems(Stage);

    public Traveller(string step) => Begin(step);

    public void Dispose()
    {
        Stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public static int Has(CommonItem item) => DiNodeExternal.Get<CharacterInventory>()!.Collection.GetAmount(item);

    /// <summary>Starts the game again, after it was closed properly or killed.</summary>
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
        Stage.RunUntil(
            static () => Launch.IsWorldSeen
                && (SceneManager.Active.Name == SceneNames.Map || SceneNames.IsLocation(SceneManager.Active.Name)),
            seconds: 20);
        Stage.Frames(2);
    }

    /// <summary>Plays from scene to scene until the condition is true. The condition gets the name of the current
    /// step.</summary>
    public void Play(Func<string, bool> mustLeave) => Session.Play(Stage, diary, mustLeave);
}
