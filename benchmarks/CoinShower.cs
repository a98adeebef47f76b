using Dunefall.Content.Playground;
using Dunefall.Engine.Running;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures the shower of coins from a gold chest, in a real window of 1280×720.</summary>
public static class CoinShower
{
    const int Frames = 150;

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        using var game = new NewGame();
        using var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true };
        var loop = new GameLoop(window);
        Village.Enter(game.Folder, FeatureTest.Name);
        var before = Measures.TimeFrames(loop, Frames);
        SceneManager.Active.Find<GoldChestRV>()!.ReceiveReward();
        var shower = Measures.TimeFrames(loop, Frames);
        var during = 1000 / shower[Frames / 2];
        var usual = 1000 / before[Frames / 2];
        Measures.Print("shower of coins, frames a second", during, "1/s", usual, Measures.SmoothFramesPerSecond,
            atLeast: true);
        Measures.Print("longest frame of it", shower[^1], "ms", before[^1], Measures.HaltMilliseconds);
    }
}
