namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Tells what state a character is in or what he is doing. Tables store the values of these entries, so they
/// must never change.</summary>
public enum GameplayTag
{
    None = 0,
    Default = 1,
    CharacterIsMoving = 15000,
    CharacterNonSearchable = 1428,

    /// <summary>The character is busy and can't begin anything else.</summary>
    CharacterInAction = 1759,
    Character_PickUpAction = 3429432,
    CharacterExtractionResourceActive = 9324324,
    CharacterHasSuperPickAxe = 9324325,
    Died = 1111,
    UseBuffForEvaluateVar = 1250,
    ArrowDefault = 1332,
    CharacterLockRotation = 1215,
    DiggingSand_IsDigging = 1738,
    DiggingSand_LockDigging = 1231293,
    Monowheel = 3457308,
    StopExtraction = 3457309,
}
