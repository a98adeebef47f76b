/*
 * Gives the rest of the game one shared place from which to trigger interface sounds. Callers
 * reach the component through the static Instance, which is null until a component has been
 * created, so they have to allow for null as WindowSounds does. The public methods for the audio
 * sources hand their field to the private Play, which starts it or logs a warning. The chest sound
 * takes another path: it has only a clip, and PassingSound creates an object for it.
 */
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the sounds of the interface. Each occasion has an audio source of its own. A scene has one of these
/// components.</summary>
public sealed class UISounds : Component
{
    public AudioSource? ClickSound1;
    public AudioSource? ClickSound2;
    public AudioSource? ClickSound3;
    public AudioSource? CompliteSound;
    public AudioSource? PickupSound;
    public AudioSource? ClaimSound;
    public AudioSource? OpenSound;
    public AudioSource? CloseSound;
    public AudioSource? SelectSound;
    public AudioSource? TabChengeSound;
    public AudioSource? UpgradeSound;
    public AudioSource? DynPopupAppearSound;
    public AudioSource? DynPopupDisappearSound;
    public AudioSource? BuySound;
    public AudioSource? GemsFlySound;
    public AudioSource? CountSound;
    public AudioSource? EquipSound;
    public AudioSource? ExpeditionScreenInfoSound;
    public AudioSource? MapLocationEdgesAppearSound;
    public AudioSource? UnblockingMapAreaSound;
    public AudioClip? GoldChestDisappearSound;
    /// <summary>
    /// Applies only to the chest sound. The audio sources above aren't changed by it.
    /// </summary>
    public AudioGroup SFXMixerGroup = AudioGroup.Sfx;

    /// <summary>
    /// Static state outlives a scene, so the reference is dropped when the process state is reset.
    /// </summary>
    static UISounds() => ProcessState.OnReset(() => Instance = null);

    public static UISounds? Instance { get; private set; }

    protected override void OnCreate()
    {
        // The first component takes the role. One that is created while Instance is still set
        // switches off its whole scene object, including whatever else sits on it.
        if (Instance == null)
            Instance = this;
        else
            sceneObject.SetActive(false);
    }

    public void PlayClickSound1() => Play(ClickSound1, "ClickSound1 sound");
    public void PlayClickSound2() => Play(ClickSound2, "ClickSound2");
    public void PlayClickSound3() => Play(ClickSound3, "ClickSound3");
    public void PlayCompliteSound() => Play(CompliteSound, "CompliteSound");
    public void PlayPickupSound() => Play(PickupSound, "PickupSound");
    public void PlayClaimSound() => Play(ClaimSound, "ClaimSound");
    public void PlayOpenSound() => Play(OpenSound, "OpenSound");
    public void PlayCloseSound() => Play(CloseSound, "CloseSound");
    public void PlaySelectSound() => Play(SelectSound, "SelectSound");
    public void PlayTabChengeSound() => Play(TabChengeSound, "TabChengeSound");
    public void PlayUpgradeSound() => Play(UpgradeSound, "UpgradeSound");
    public void PlayDynPopupAppearSound() => Play(DynPopupAppearSound, "DynPopupAppearSound");
    public void PlayDynPopupDisappearSound() => Play(DynPopupDisappearSound, "DynPopupDisappearSound");
    public void PlayBuySound() => Play(BuySound, "BuySound");
    public void PlayGemsFlySound() => Play(GemsFlySound, "GemsFlySound");
    public void PlayCountSound() => Play(CountSound, "CountSound");
    public void PlayEquipSound() => Play(EquipSound, "EquipSound");
    public void PlayExpeditionScreenInfoSound() => Play(ExpeditionScreenInfoSound, "ExpeditionScreenInfoSound");
    public void PlayMapLocationEdgesAppearSound() => Play(MapLocationEdgesAppearSound, "MapLocationEdgesAppearSound");
    public void PlayUnblockingMapAreaSound() => Play(UnblockingMapAreaSound, "UnblockingMapAreaSound");

    /// <summary>Plays a sound at the place where the golden chest has disappeared.</summary>
    public void PlayChestDisappearSound(Vector3 position)
    {
        // Without a clip nothing is played, and unlike in Play no warning is logged.
        if (GoldChestDisappearSound is { } clip)
            PassingSound.Play(clip, position, spatialBlend: 0, group: SFXMixerGroup, name: "UISoundsTempAudio");
    }

    /// <summary>
    /// The name only serves the warning, where it tells which field is empty.
    /// </summary>
    void Play(AudioSource? source, string name)
    {
        // A missing source costs only its sound: the caller carries on as usual.
        if (source is null)
            Log.Warning($"{name} is not assigned to UISounds script. Nothing is heard.", this);
        else
            source.Play();
    }
}
