namespace Dunefall.Engine.Scenes;

/// <summary>A named recipe for a scene object, of which any number of copies can be made.</summary>
public sealed class Template(string name, Func<SceneObject> compose)
{
    public string Name { get; } = name;

    /// <summary>Makes a copy that isn't part of a scene yet, so that the caller can set it
    /// up and add it where it belongs.</summary>
    public SceneObject Compose()
    {
        var copy = compose();
        copy.name = Name + "(Clone)";
        return copy;
    }

    /// <summary>Makes a copy below this parent. If the parent is inactive, the copy's components are created
    /// once the parent is activated.</summary>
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
