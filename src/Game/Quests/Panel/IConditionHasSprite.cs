using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// A condition about something of which there is a picture.
public interface IConditionHasSprite
{
    Sprite? sprite { get; }
}
