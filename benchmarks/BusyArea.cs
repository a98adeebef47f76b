using System.Diagnostics;
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Production;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures a frame of the first area, without a window, while everything happens at once: the hero digs, the
/// sieve works, thirty pickups are in the air and three carts break. The reference is the same area while nothing
/// happens.</summary>
public sealed class BusyArea
{
    const int Frames = 900;
    const int Rounds = 4;
    const int Pickups = 30;
    const int FramesToFly = 36;
    const int FramesToStrike = 42;

    static readonly ResourceJumpSettings hop = new() { Duration = FramesToFly / 60f };

    readonly SceneObject hero = SceneManager.Active.Find<PlayerRoot>()!.sceneObject;
    readonly ResourcesCargo sieve = SceneManager.Active.FindObject("Sieve In")!.Get<ResourcesCargo>()!;
    readonly ResourcesCargo coins = SceneManager.Active.FindObject("Sieve Out")!.Get<ResourcesCargo>()!;
    readonly List<ExtractableResource> carts = [];
    readonly List<PickUpResource> flying = [];
    Vector2 goal = new(-7, -23);

    BusyArea()
    {
        foreach (var one in SceneManager.Active.FindObject("Yard")!.GetAllInChildren<ExtractableResource>())
            if (one.Item == Item.Wood && carts.Count < 3)
                carts.Add(one);
        for (int i = 0; i < Pickups; i++)
            flying.Add(Item.Stone.CreatePickUpObject(1)!.Get<PickUpResource>()!);
    }

    public static void Run()
    {
        double busy = Measure(isBusy: true, out long allocated);
        double calm = Measure(isBusy: false, out long atRest);
        // Full activity only lasts for a few seconds. Meanwhile, the slowest machines may fall to 40 frames per second
        // and pause for garbage every few seconds.
        Measures.Print("first area in full activity, a frame", busy, "ms", calm, 1);
        Measures.Print("allocated in such a frame", allocated, "bytes", atRest, 4096);
    }

    /// <summary>Returns the milliseconds per frame, from the round that other programs disturbed least.</summary>
    static double Measure(bool isBusy, out long allocated)
    {
        double least = double.PositiveInfinity;
        allocated = 0;
        for (int round = 0; round < Rounds; round++)
        {
            using var game = new NewGame();
            var loop = new GameLoop(new HeadlessPlatform());
            Village.Enter(game.Folder);
            for (int i = 0; i < 60; i++)
                loop.RunFrame();
            var area = isBusy ? new BusyArea() : null;
            long before = GC.GetAllocatedBytesForCurrentThread();
            var watch = Stopwatch.StartNew();
            for (int i = 0; i < Frames; i++)
            {
                area?.KeepBusy(i);
                loop.RunFrame();
            }
            least = Math.Min(least, watch.Elapsed.TotalMilliseconds / Frames);
            allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        }
        return least;
    }

    void KeepBusy(int frame)
    {
        Dig();
        for (int i = frame % FramesToFly; i < flying.Count; i += FramesToFly)
            Throw(flying[i], new Vector3(12 + i % 6 * 0.3f, 0, -22 + i / 6 * 0.3f));
        if (frame % FramesToStrike == 0)
            foreach (var cart in carts)
            {
                cart.CompleteFelledState();
                cart.Extract(1, cart.transform.Position, 0, 1);
            }
        if (frame % 30 == 0)
        {
            sieve.AddResource(Item.Sand);
            if (coins.TakeAnyResource(out var coin))
                coin.Destroy();
        }
    }

    /// <summary>Steers the hero in lanes through the yard, and empties the bag before it is full.</summary>
    void Dig()
    {
        var offset = goal - new Vector2(hero.transform.Position.X, hero.transform.Position.Z);
        if (offset.Length() < 0.3f)
            goal = new Vector2(-goal.X, goal.Y + 1.2f);
        Touches.Script.Steer(Vector2.Normalize(offset));
        var bag = hero.Get<CharacterInventory>()!.Collection;
        if (bag.GetAmount(Item.Sand) is > 10 and var sand)
            bag.Remove(Item.Sand, sand);
    }

    static void Throw(PickUpResource one, Vector3 from)
    {
        one.transform.Position = from;
        one.JumpTweenToGround(from + new Vector3(1.5f, 0.5f, 0), hop);
    }
}
