using Dunefall.Engine.Assets;

namespace Dunefall.Game.Core.Registry;

/// <summary>An object that a scene puts into a registry: <c>references = [world, new(hero, "player-go")]</c>. Without a
/// key, it is registered under its own name.</summary>
public sealed record DependencySerialized(EngineObject? dependency, string key = DependencySerialized.NameOfObject)
{
    const string NameOfObject = "default-name";

    public string Key => key != NameOfObject ? key : dependency switch
    {
        SceneObject one => one.name,
        Component component => component.sceneObject.name,
        ConfigurationAsset asset => asset.name,
        _ => "",
    };

    public static implicit operator DependencySerialized(EngineObject? dependency) => new(dependency);
}
