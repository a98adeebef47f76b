using System.Diagnostics;
using Dunefall.Engine.Running;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures a frame of 5,000 scene objects, 500 of which have a component with an empty <c>Update</c>. The
/// reference is a plain loop over the same 500 calls.</summary>
public static class EmptyFrame
{
    const int Objects = 5000;
    const int Callers = 500;
    const int Frames = 2000;
    const int Rounds = 10;

    class Caller : Component
    {
        protected override void Update() { }
        public void Call() => Update();
    }

    sealed class OtherCaller : Caller
    {
        protected override void Update() { }
    }

    public static void Run()
    {
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        var callers = new Caller[Callers];
        for (int i = 0; i < Objects; i++)
        {
            var one = new SceneObject("Object");
            if (i % (Objects / Callers) == 0)
                one.Add(callers[i / (Objects / Callers)] = i % 20 == 0 ? new Caller() : new OtherCaller());
            SceneManager.Active.Add(one);
        }
        double frame = double.MaxValue;
        double plain = double.MaxValue;
        long allocated = 0;
        for (int round = 0; round < Rounds; round++)
        {
            allocated = GC.GetAllocatedBytesForCurrentThread();
            frame = Math.Min(frame, Milliseconds(loop.RunFrame));
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            plain = Math.Min(plain, Milliseconds(() =>
            {
                foreach (var caller in callers)
                    caller.Call();
            }));
        }
        // Apart from the calls themselves, the game loop may only take a time that no frame would notice.
        Measures.Print("frame of 5,000 objects, 500 of them called", frame, "ms", plain, 2 * plain + 0.05);
        Measures.Print("allocated in such a frame", allocated / Frames, "bytes", 0, 0);
        ProcessState.Reset();
    }

    static double Milliseconds(Action frame)
    {
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < Frames; i++)
            frame();
        return watch.Elapsed.TotalMilliseconds / Frames;
    }
}
