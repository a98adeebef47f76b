using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Effects;

/// <summary>Plays the scene's effects by name, such as dust, chips and confetti.</summary>
public sealed class FxService : Component
{
    /// <summary>Effects that come from a pool and return to it by themselves. Most effects are of this kind.</summary>
    public Template[] fxTemplates = [];

    /// <summary>Effects that are attached to an object or never end. This object has one of each as a child, and each
    /// play makes a copy.</summary>
    public Template[] copiedTemplates = [];

    /// <summary>Keeps all effects from playing while it is true.</summary>
    public static bool lockPlay;

    static FxService() => ProcessState.OnReset(() => lockPlay = false);

    protected override void OnCreate()
    {
        foreach (var template in copiedTemplates)
        {
            var child = template.Compose();
            child.name = template.Name;
            child.SetActive(false);
            sceneObject.Add(child);
        }
    }

    /// <summary>Moves the child with this name to the position and plays the child itself, not a copy.</summary>
    public void Play(Vector3 position, string name)
    {
        if (lockPlay || FindChild(name) is not { } particles)
            return;
        particles.transform.Position = position;
        particles.sceneObject.SetActive(true);
        particles.Play();
    }

    /// <summary>Plays a copy and returns it. Returns null for a pooled effect, which ignores the parent and the scale.
    /// The copy is destroyed after <paramref name="delayDestroy"/> seconds, or never if that is −1.</summary>
    public Transform? PlayInstantiate(Vector3 position, string name, float delayDestroy = 4, Transform? parent = null,
        float multiplyScale = 1)
    {
        if (string.IsNullOrEmpty(name) || lockPlay)
            return null;
        if (Find(fxTemplates, name) is not null)
        {
            PlayPooled(position, name);
            return null;
        }
        if (FindChild(name) is null || Find(copiedTemplates, name) is not { } template)
        {
            Log.Error($"FxService.PlayInstantiate; not found fx {name}. No effect is shown.", this);
            return null;
        }
        var copy = template.Spawn(position).transform;
        copy.Get<ParticleEffect>()!.Play();
        copy.LocalScale *= multiplyScale;
        if (delayDestroy != -1)
            copy.sceneObject.Destroy(delayDestroy);
        if (parent != null)
            copy.SetParent(parent);
        return copy;
    }

    public void PlayPooled(Vector3 position, string name, Transform? parent = null)
    {
        if (string.IsNullOrEmpty(name) || lockPlay || Find(fxTemplates, name) is not { } template)
            return;
        var effect = PoolService.Instantiate<VisualEffectPoolObject>(template, position, rotation: null, parent);
        effect.sceneObject.SetActive(true);
        effect.PlayImpact();
    }

    ParticleEffect? FindChild(string name)
    {
        foreach (var child in transform.Children)
            if (child.sceneObject.name == name)
                return child.Get<ParticleEffect>();
        return null;
    }

    static Template? Find(Template[] templates, string name)
    {
        foreach (var template in templates)
            if (template.Name == name)
                return template;
        return null;
    }
}
