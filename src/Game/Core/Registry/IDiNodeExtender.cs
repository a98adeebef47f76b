namespace Dunefall.Game.Core.Registry;

/// A registry that others may add to.
public interface IDiNodeExtender
{
    void AddDependency(object dependency, string key);
}
