using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition about a thing with a picture.</summary>
public interface IConditionHasSprite
{
    Sprite? sprite { get; }
}
