using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Switches the holders of actions on and below its object on one after another, so that the first has acted
/// before the next.</summary>
public sealed class SerialEnable : Component
{
    public List<GameActionOnValidation> actions { get; private set; } = [];

    protected override void OnCreate()
    {
        actions = GetAllInChildren<GameActionOnValidation>();
        foreach (var holder in actions)
            holder.sceneObject.SetActive(false);
        foreach (var holder in actions)
            holder.sceneObject.SetActive(true);
    }
}
