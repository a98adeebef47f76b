using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.View;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Quests.Intro;

/// <summary>The opening cutscene, played once per save: the hero comes to the closed gate, kicks it open and walks
/// in.</summary>
public sealed class PlayerCutscene : Component
{
    const string SaveKey = "Cutscene01_done";
    const float WalkMetresPerSecond = 3.6f;
    const float SecondsBetweenActions = 0.5f;
    const float SecondsBeforeControl = 0.6f;
    const float ShakeMetres = 0.12f;
    const float ShakeSeconds = 0.3f;

    readonly StopsForWindows stopsForWindows = new();

    /// <summary>The camera's target until the hero walks in. Then it follows him.</summary>
    public required Transform startLookPoint;
    public required PlayerCameraPoint playerCameraPoint;
    public required StartGates startGates;

    /// <summary>Where the hero stops in front of the gate.</summary>
    public required Transform destinationPoint;

    /// <summary>Where the hero stops behind the gate.</summary>
    public required Transform secondDestinationPoint;

    /// <summary>Name of the effect that plays where the gate bursts open.</summary>
    public string burstFxName = "";

    /// <summary>The quest line, switched off until the cutscene is over.</summary>
    public required SceneObject questParent;

    public bool IsPlaying { get; private set; }

    static UserInput Input => User.GetInput();
    static UIGame? Display => UIManager.GetModule<UIGame>();

    static CameraHandler CameraHandler => CameraHandler.GetInstance();

    PulseBehaviour PulseBehaviour =>
        field ??= new PulseBehaviour(PulseType.Default, HapticStrength.Light, instanceSingle: true);
    CutsceneFrameTransition CutsceneFrameTransitions => field ??= DiNodeExternal.Get<CutsceneFrameTransition>()!;
    PlayerRoot Player => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    LedHero Hero => field ??= new LedHero(Player);

    protected override void OnCreate()
    {
        if (SaveServicePrefs.ReadInt(SaveKey) != 1)
            StartCutscene();
    }

    /// <summary>Gives the player control again if the scene ends during the cutscene, because the input outlives the
    /// scene.</summary>
    protected override void OnDestroy()
    {
        if (IsPlaying)
            Input.Enabled = true;
    }

    void StartCutscene()
    {
        IsPlaying = true;
        sceneObject.Add(stopsForWindows);
        SaveServicePrefs.SetInt(SaveKey, 1);
        Input.Enabled = false;
        CutsceneFrameTransitions.ShowFrames();
        Display?.Hide();
        playerCameraPoint.Enabled = false;
        CameraHandler.mainCameraFollower.Enabled = true;
        CameraHandler.mainCameraFollower.SetTarget(startLookPoint, TransformFollower.InitialUpdateType.UpdateInstantly);
        questParent.SetActive(false);
        startGates.InstaCloseGate();
        // If the game is closed during the cutscene, the hero continues behind the gate.
        Player.Get<Player_Saves>()!.returnPoint = secondDestinationPoint;
        // The hero comes from outside, wherever he stood when the game was last closed.
        if (DiNodeExternal.TryGet(out Player_SpawnManager? spawning))
            spawning.Enabled = false;
        StartRoutine(Play());
    }

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(2 * SecondsBetweenActions);
        yield return Wait.For(StartRoutine(Hero.Walk(destinationPoint.Position, WalkMetresPerSecond)));
        yield return Wait.Seconds(SecondsBetweenActions);
        Hero.Body.CrossFade("kick", 0.2f);
        yield return Wait.Seconds(SecondsBetweenActions);
        Burst();
        yield return Wait.Seconds(SecondsBetweenActions);
        CameraHandler.mainCameraFollower.SetTarget(playerCameraPoint.transform);
        yield return Wait.For(StartRoutine(Hero.Walk(secondDestinationPoint.Position, WalkMetresPerSecond)));
        Player.Get<Player_Saves>()!.returnPoint = null;
        yield return Wait.Seconds(SecondsBetweenActions);
        CutsceneFrameTransitions.HideFrames();
        questParent.SetActive(true);
        yield return Wait.Seconds(SecondsBeforeControl);
        playerCameraPoint.Enabled = true;
        Input.Enabled = true;
        Display?.Show();
        stopsForWindows.Enabled = false;
        IsPlaying = false;
    }

    void Burst()
    {
        startGates.OpenGates();
        PulseBehaviour.RunPulse();
        CameraHandler.mainCameraFollower.Shake(ShakeMetres, ShakeSeconds, vibrato: 12);
        DiNodeExternal.Get<FxService>()?.PlayPooled(startGates.transform.Position, burstFxName);
    }
}
