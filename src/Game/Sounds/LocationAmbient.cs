using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Plays the constant background sound of a place, such as wind, leaves or the echo of a hall.</summary>
public sealed class LocationAmbient : Component
{
    float sinceStart;

    public required AudioClip ambientClip;
    public AudioGroup mixerGroup = AudioGroup.Ambient;
    public float fadeTime = 1;

    /// <summary>Share of the full volume, from 0 to 1. It depends on where the player is.</summary>
    public float share = 1;

    public AudioSource? ambientSource { get; private set; }

    protected override void OnStart()
    {
        ambientSource = Get<AudioSource>() ?? sceneObject.AddComponent<AudioSource>();
        ambientSource.clip = ambientClip;
        ambientSource.group = mixerGroup;
        ambientSource.volume = 0;
        ambientSource.loop = true;
        ambientSource.Play();
    }

    protected override void Update()
    {
        sinceStart += GameTime.deltaTime;
        ambientSource!.volume = share * (sinceStart < fadeTime ? sinceStart / fadeTime : 1);
    }
}
