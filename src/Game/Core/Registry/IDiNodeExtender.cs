namespace Dunefall.Game.Core.Registry;

/// <summary>A registry to which other components can add entries.</summary>
public interface IDiNodeExtender
{
    void AddDependency(object dependency, string key);
}
