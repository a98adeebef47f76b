using System.Diagnostics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Testing;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Dunefall.Benchmarks;

/// <summary>Measures how much time the game adds to a step of its physics library, in a village with 1,000 things that
/// stand, 50 that walk and 64 triggers. The reference is the library alone.</summary>
public static class PhysicsStep
{
    const int Standing = 1000;
    const int Walking = 50;
    const int Triggers = 64;
    const int Steps = 200;
    const int Rounds = 8;

    public static void Run()
    {
        double ours = MeasureOurs();
        double alone = MeasureAlone();
        // A physics step may take a third of a frame on the slowest machines, with twice as many walkers as the village
        // has.
        Measures.Print("physics step above the library alone", ours - alone, "ms", alone, 0.5);
    }

    static double MeasureOurs()
    {
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        var bodies = new Rigidbody[Walking];
        SceneManager.Active.Add(
            new SceneObject("Ground") { new BoxCollider { size = new(200, 1, 200), center = new(0, -0.5f, 0) } });
        for (int i = 0; i < Standing; i++)
            SceneManager.Active.Add(new SceneObject("Rock", at: Place(i)) { new BoxCollider() });
        for (int i = 0; i < Triggers; i++)
            SceneManager.Active.Add(new SceneObject("Area", at: Place(i * 15) + Vector3.UnitX)
            {
                new SphereCollider { radius = 2, isTrigger = true }
            });
        for (int i = 0; i < Walking; i++)
        {
            bodies[i] = new Rigidbody { isUpright = true };
            SceneManager.Active.Add(new SceneObject("Walker", at: Start(i))
            {
                bodies[i],
                new CapsuleCollider { radius = 0.4f, height = 1.8f, center = new(0, 0.9f, 0) },
            });
        }
        double time = Measure(i =>
        {
            for (int k = 0; k < Walking; k++)
                bodies[k].velocity = Velocity(k, i);
            loop.RunFrame();
        });
        ProcessState.Reset();
        return time;
    }

    static double MeasureAlone()
    {
        using var world = new World { SolveMode = SolveMode.Deterministic };
        Add(new BoxShape(200, 1, 200), new(0, -0.5f, 0), isStatic: true);
        for (int i = 0; i < Standing; i++)
            Add(new BoxShape(1), Place(i), isStatic: true);
        var bodies = new RigidBody[Walking];
        for (int i = 0; i < Walking; i++)
        {
            bodies[i] = Add(new CapsuleShape(0.4f, 1), Start(i) + new Vector3(0, 0.9f, 0), isStatic: false);
            bodies[i].DeactivationTime = TimeSpan.MaxValue;
            bodies[i].AllowedMotion = MotionAxes.Linear;
            bodies[i].AffectedByGravity = false;
            bodies[i].Damping = (0, 0);
        }
        return Measure(i =>
        {
            for (int k = 0; k < Walking; k++)
                bodies[k].Velocity = Velocity(k, i);
            world.Step(1 / 60f, multiThread: false);
        });

        RigidBody Add(RigidBodyShape shape, Vector3 at, bool isStatic)
        {
            var body = world.CreateRigidBody();
            body.AddShape(shape);
            body.Position = at;
            body.Friction = 0;
            body.MotionType = isStatic ? MotionType.Static : MotionType.Dynamic;
            return body;
        }
    }

    /// <summary>Returns the milliseconds per step, from the round that other programs disturbed least.</summary>
    static double Measure(Action<int> step)
    {
        double least = double.PositiveInfinity;
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Steps; i++)
                step(i);
            least = Math.Min(least, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Steps);
        }
        return least;
    }

    static Vector3 Place(int i) => new(i % 40 * 4 - 80, 0.5f, i / 40 * 6 - 75);
    static Vector3 Start(int i) => new(i % 10 * 12 - 58, 0, i / 10 * 24 - 57);

    /// <summary>Returns a walker's velocity, which leads in circles and presses it lightly onto the ground.</summary>
    static Vector3 Velocity(int walker, int step) =>
        Vector3.Transform(new(4, -0.8f, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY, walker + step * 0.02f));
}
