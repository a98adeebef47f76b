using System;
using System.Collections.Generic;

namespace Dunefall.Engine.Scenes;

/// An entry of the scene list: a name and how to compose its root objects. Preparing, such as reading its
/// files, may run on another thread before the switch; composing runs in the switch itself.
public sealed record SceneBlueprint(string Name, Func<IReadOnlyList<SceneObject>> Compose, System.Action? Prepare = null);
