namespace Dunefall.Game.Core.Registry;

/// <summary>A registry that others may add to.</summary>
public interface IDiNodeExtender
{
    void AddDependency(object dependency, string key);
}
