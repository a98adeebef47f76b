using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Places;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Expeditions.Travel;

/// <summary>The spot where the hero leaves a place. In the village he walks out of the picture and the map opens. On a
/// journey the player is asked first.</summary>
public sealed class ExpeditionEnterTrigger : Component
{
    public enum TypeInteract
    {
        Enter = 0,
        Exit = 1,
    }

    const float MaxWalkSeconds = 3;
    const float MessageMetresAboveHero = 2;
    const float SecondsToRead = 2;
    const int TextSize = 32;

    bool isProcess;
    bool isEnterPlayer;
    bool isLocked;
    bool cooldownPopup;
    string lockMessage = "";

    public TypeInteract typeInteract;

    /// <summary>Where the hero arrives on a journey.</summary>
    public Transform? exitSpawnPoint;

    /// <summary>Where the hero stands again if the player decides to stay.</summary>
    public required Transform startPoint;

    /// <summary>Where the hero walks to when he leaves.</summary>
    public required Transform movePoint;

    /// <summary>Blocks the way while the exit is closed.</summary>
    public Collider? blocks;
    public required SmartActionObject sm;

    /// <summary>Tells the player why the exit is closed when the hero comes there.</summary>
    public bool showLockMesage = true;
    public string localizationKey { get; set; } = "";

    UIExpedition UiExpedition => field ??= UIManager.GetModule<UIExpedition>()!;
    PlayerRoot Player => field ??= DiNodeExternal.Get<PlayerRoot>()!;
    Player_Saves PlayerSaves => field ??= DiNodeExternal.Get<Player_Saves>()!;
    MovementEngine MovementEngine => field ??= Player.GetInChildren<MovementEngine>(includeInactive: true)!;
    NavigationAgent PlayerAgent => field ??= Player.Get<NavigationAgent>()!;
    Animator Animator => field ??= Player.GetInChildren<Animator>(includeInactive: true)!;
    CharacterMovementAnimation Legs => field ??= Player.Get<CharacterMovementAnimation>()!;
    CapsuleCollider CapsuleCollider => field ??= Player.GetInChildren<CapsuleCollider>(includeInactive: true)!;
    Player_ResourceTrigger ResourceTrigger =>
        field ??= Player.GetInChildren<Player_ResourceTrigger>(includeInactive: true)!;

    protected override void OnCreate()
    {
        blocks?.sceneObject.SetActive(false);
        sm.transform.LocalEulerAngles = -transform.LocalEulerAngles;
    }

    protected override void OnStart()
    {
        UiExpedition.Map.onHide += ReturnFromMap;
        UiExpedition.Popup.onScreenClose += CancelLeaving;
    }

    public void Enter()
    {
        if (isProcess)
            return;
        if (isLocked)
        {
            if (showLockMesage)
                ShowLockMessage();
            return;
        }
        isProcess = isEnterPlayer = true;
        PlayerSaves.returnPoint = startPoint;
        if (typeInteract == TypeInteract.Exit)
            UiExpedition.ShowPopup(SceneManager.Active.Name, UiExpedition.ExpeditionData!);
        else
            StartRoutine(WalkOut());
    }

    public void SetLocked(bool locked, string message)
    {
        isLocked = locked;
        lockMessage = message;
        // A hero who already stands here needn't step back first.
        if (!locked && DiNodeExternal.TryGet(out PlayerRoot? hero))
            hero.Get<Player_SmartObject_Interact>()?.ForgetRefusal();
    }

    public void SetLocalizationKey(string key) => localizationKey = key;

    public void SetEnable(bool enable)
    {
        sm.sceneObject.SetActive(enable);
        if (typeInteract == TypeInteract.Enter)
            blocks?.sceneObject.SetActive(!enable);
        if (enable)
            ResetProcess();
    }

    public void ResetProcess() => isProcess = false;

    /// <summary>Opens the exit for developers.</summary>
    public void Debug_Enable()
    {
        SetEnable(true);
        SetLocked(false, "");
    }

    public void Debug_Disable()
    {
        SetEnable(false);
        SetLocked(true, "DEBUG DISABLE");
    }

    public void ShowExpeditionMap()
    {
        StopAllRoutines();
        ResourceTrigger.sceneObject.SetActive(false);
        UiExpedition.OnShowClick();
    }

    /// <summary>Gives the player control again and puts the hero back to where he was.</summary>
    public void ResetPlayerState()
    {
        MovementEngine.disable = false;
        Player.GetInChildren<PlayerCameraPoint>(includeInactive: true)?.SetTarget();
        PlayerAgent.updatePosition = false;
        if (isEnterPlayer)
        {
            Player.transform.Position = startPoint.Position;
            Player.transform.Rotation = startPoint.Rotation;
        }
        isEnterPlayer = false;
        PlayerSaves.returnPoint = null;
        ResourceTrigger.sceneObject.SetActive(true);
    }

    public void ShowLockMessage()
    {
        if (!cooldownPopup && UIManager.GetModule<PopupsController>()?.RunPopup<TextIconPopup>(
            "Require Level Popup 2", SecondsToRead, new Vector2(0.01f)) is { } popup)
        {
            cooldownPopup = true;
            popup.SetPositionData(PopupSpace.WorldSpace,
                Player.transform.Position + new Vector3(0, MessageMetresAboveHero, 0))
                .SetText(Translate("expedition_locked", "NOT YET"), TextSize)
                    .SetText2(Translate(localizationKey, lockMessage), TextSize);
            popup.onClose += _ => cooldownPopup = false;
        }
        sm.InteruptAction(force: true);
    }

    void ReturnFromMap()
    {
        isProcess = false;
        ResetPlayerState();
    }

    void CancelLeaving()
    {
        isProcess = false;
        if (typeInteract == TypeInteract.Exit)
            ResetPlayerState();
    }

    /// <summary>Lets the hero walk until he is out of the picture, or for a few seconds at most, and then opens the
    /// map.</summary>
    IEnumerator<Wait> WalkOut()
    {
        UiExpedition.SetEnterLocation(LocationType.Loneranch);
        UIManager.GetModule<UIGame>()?.Hide();
        MovementEngine.Stop();
        MovementEngine.disable = true;
        CameraHandler.GetInstance().mainCameraFollower.SetTarget(null);
        PlayerAgent.SetDestination(movePoint.Position);
        double end = GameTime.time + MaxWalkSeconds;
        while (GameTime.time < end
            && Utilities.IsBoundsInCameraView(CapsuleCollider.Bounds, CameraHandler.GetInstance().mainCamera))
        {
            // The exit's spot would otherwise hold the hero in place.
            PlayerAgent.updatePosition = PlayerAgent.updateRotation = true;
            yield return Wait.Frame;
            Animator.SetFloat(Legs.zVelocityKey, PlayerAgent.Velocity.Length() / Legs.maxSpeedZ);
        }
        ShowExpeditionMap();
    }

    static string Translate(string key, string english) =>
        key == "" ? english : LocalizationConfig.GetLocalizationFromKey(key, english);
}
