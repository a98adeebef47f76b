namespace Dunefall.Game.Core.Levels;

/// <summary>Names a scene, and can be used in place of its name: <c>SceneManager.Load(reference)</c>.</summary>
public sealed class SceneReference(string scenePath = "")
{
    public string ScenePath { get; set; } = scenePath;

    public static implicit operator string(SceneReference reference) => reference.ScenePath;
}
