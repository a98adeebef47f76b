using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Physics;

/// A solid or a trigger; without a body on it or above it, it stands still.
public abstract class Collider : Component
{
}
