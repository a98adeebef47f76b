using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;

namespace Dunefall.Engine.Running;

/// <summary>Runs the game frame by frame. The steps of a frame always have the same order.</summary>
public sealed class GameLoop(IPlatform platform)
{
    public void RunFrame()
    {
        platform.Clock.Tick();
        GameTime.BeginFrame(platform.Clock);
        // A steady clock counts frames, not real time. Waiting here lets a scene begin in the same frame in every run,
        // however long another thread takes to prepare it.
        if (platform.Clock is SteadyClock)
            SceneManager.WaitUntilPrepared();
        SceneManager.SwitchWhenReady();
        Touches.Read(platform.Devices);

        FrameCalls.RunStarts();
        TouchRouter.Run();
        FrameCalls.RunInputs();
        for (int i = 0; i < GameTime.stepCount; i++)
        {
            FrameCalls.RunSteps();
            PhysicsWorld.Step(GameTime.stepTime);
        }
        NavigationWorld.MoveAgents();

        FrameCalls.RunUpdates();
        Routines.Run(atEndOfFrame: false);
        TweenRunner.Run();
        AnimationRunner.Run();
        FrameCalls.RunLateUpdates();
        Destruction.Run();
        Voices.Run();

        CanvasRunner.Layout();
        Visibility.Refresh();
        platform.Drawing?.Draw();
        Routines.Run(atEndOfFrame: true);
    }
}
