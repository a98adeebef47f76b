namespace Dunefall.Game.Inventory.Attributes;

/// <summary>What a character can be or be doing. The numbers are stored in tables and never change.</summary>
public enum GameplayTag
{
    None = 0,
    Default = 1,
    CharacterIsMoving = 15000,
    CharacterNonSearchable = 1428,
    /// <summary>Busy; nothing else can be begun.</summary>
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
