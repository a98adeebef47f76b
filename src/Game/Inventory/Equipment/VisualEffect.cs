using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool at work, seen and heard: it starts, goes on and stops, each with its own sound.</summary>
public sealed class VisualEffect : Component
{
    bool isInUse;

    /// <summary>Follows this object from its first play on, wherever it hangs.</summary>
    public required ParticleEffect Instance;

    /// <summary>On only while it plays.</summary>
    public SceneObject[] activatedObjectsInPlayMode = [];

    /// <summary>None is heard without the one that goes on.</summary>
    public AudioSource? startSound;
    public AudioSource? loopSound;
    public AudioSource? stopSound;

    /// <summary>Seconds between the first sound and the one that goes on.</summary>
    public float loopDelay = 0.5f;

    protected override void OnEnable() => SwitchObjects(false);

    protected override void LateUpdate()
    {
        if (!isInUse)
            return;
        Instance.transform.Position = transform.Position;
        Instance.transform.Rotation = transform.Rotation;
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy()
    {
        if (isInUse)
            Instance.sceneObject.Destroy();
    }

    public void Play()
    {
        isInUse = true;
        SwitchObjects(true);
        if (startSound is not null && loopSound is not null)
        {
            SoundManager.Instance?.PlaySound(startSound);
            loopSound.PlayDelayed(loopDelay);
        }
        Instance.Play();
    }

    public void Stop()
    {
        if (!isInUse)
            return;
        SwitchObjects(false);
        Instance.Stop();
        if (stopSound is null || loopSound is null)
            return;
        loopSound.Stop();
        SoundManager.Instance?.PlaySound(stopSound);
    }

    void SwitchObjects(bool isOn)
    {
        foreach (var one in activatedObjectsInPlayMode)
            one.SetActive(isOn);
    }
}
