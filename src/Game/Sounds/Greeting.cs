using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Says "hello" in a character's voice when other code asks for it.</summary>
public sealed class Greeting : Component
{
    readonly AudioSource voice = new() { spatialBlend = 1 };

    public required AudioClip[] words;

    protected override void OnCreate() => sceneObject.Add(voice);

    public void Say() => voice.PlayOneShot(words.PickOther());
}
