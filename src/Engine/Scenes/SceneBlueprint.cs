namespace Dunefall.Engine.Scenes;

/// <summary>An entry in the list of scenes: a name, and how to compose the scene's root objects. <c>Prepare</c>
/// reads ahead what composing will need. It runs on another thread while the old scene goes on, and is skipped
/// when a scene is loaded at once.</summary>
public sealed record SceneBlueprint(string Name, Func<IReadOnlyList<SceneObject>> Compose,
    System.Action? Prepare = null);
