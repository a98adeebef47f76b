using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Particles and sounds of a tool at work. Starting, running and stopping have a sound each.</summary>
public sealed class VisualEffect : Component
{
    bool isInUse;

    /// <summary>The particles. Once they have been played, they follow this component's object, even if they aren't
    /// below it.</summary>
    public required ParticleEffect Instance;

    /// <summary>Objects that are active only while the effect plays.</summary>
    public SceneObject[] activatedObjectsInPlayMode = [];

    /// <summary>Played only if there is a <see cref="loopSound"/>, too.</summary>
    public AudioSource? startSound;
    public AudioSource? loopSound;

    /// <summary>Played only if there is a <see cref="loopSound"/>, too.</summary>
    public AudioSource? stopSound;

    /// <summary>Seconds from the beginning of <see cref="startSound"/> to that of <see cref="loopSound"/>.</summary>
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
