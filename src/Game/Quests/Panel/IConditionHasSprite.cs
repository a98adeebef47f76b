using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition about something of which there is a picture.</summary>
public interface IConditionHasSprite
{
    Sprite? sprite { get; }
}
