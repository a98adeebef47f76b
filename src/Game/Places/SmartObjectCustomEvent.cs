using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Places;

/// <summary>Only tells that somebody has come; the spot ends it.</summary>
public sealed class SmartObjectCustomEvent : SmartActionObjectBehaviour
{
    public event Action? onEnter;

    protected override void Enter(SceneObject actor, IDiNode actorContainer) => onEnter?.Invoke();
    protected override void Exit(bool interupt) { }
}
