using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>What is always heard of a place: wind, leaves, a hollow hall.</summary>
public sealed class LocationAmbient : Component
{
    float sinceStart;

    public required AudioClip ambientClip;
    public AudioGroup mixerGroup = AudioGroup.Ambient;
    public float fadeTime = 1;

    /// <summary>How much of it is heard where the player is.</summary>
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
