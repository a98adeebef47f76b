using System;
using System.Collections.Generic;

namespace Dunefall.Engine.Scenes;

/// <summary>An entry of the scene list: a name and how to compose its root objects. Preparing only reads ahead what
/// composing would read: on another thread, while the old scene goes on. A scene that is loaded at once does
/// without.</summary>
public sealed record SceneBlueprint(string Name, Func<IReadOnlyList<SceneObject>> Compose,
    System.Action? Prepare = null);
