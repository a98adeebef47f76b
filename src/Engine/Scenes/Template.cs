using System;
using System.Numerics;

namespace Dunefall.Engine.Scenes;

/// <summary>A named recipe for a scene object, from which any number of copies are made.</summary>
public sealed class Template(string name, Func<SceneObject> compose)
{
    public string Name { get; } = name;

    /// <summary>Composed, but in no scene yet: the caller may set it up and add it where it belongs.</summary>
    public SceneObject Compose()
    {
        var copy = compose();
        copy.name = Name + "(Clone)";
        return copy;
    }

    /// <summary>Below an inactive parent its creation waits until the parent is activated.</summary>
    public SceneObject Spawn(Transform parent)
    {
        var copy = Compose();
        copy.transform.SetParent(parent, keepWorldPose: false);
        return copy;
    }

    public SceneObject Spawn(Vector3 position, Quaternion? rotation = null, Transform? parent = null)
    {
        var copy = Compose();
        copy.transform.Position = position;
        copy.transform.Rotation = rotation ?? copy.transform.Rotation;
        if (parent is null)
            SceneManager.Active.Add(copy);
        else
            copy.transform.SetParent(parent);
        return copy;
    }
}
