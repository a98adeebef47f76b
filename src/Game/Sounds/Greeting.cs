using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>How somebody says "hello", for when there is a reason to.</summary>
public sealed class Greeting : Component
{
    readonly AudioSource voice = new() { spatialBlend = 1 };

    public required AudioClip[] words;

    protected override void OnCreate() => sceneObject.Add(voice);

    public void Say() => voice.PlayOneShot(words.PickOther());
}
