namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>The look of one level of an <see cref="UpgradableItem"/>.</summary>
public sealed class UpgradeLevel
{
    public enum TypeShow
    {
        /// <summary>The look grows as a whole.</summary>
        Parent = 0,
        /// <summary>The parts of the look pop up one after another.</summary>
        Childs = 1,
    }

    public TypeShow typeShow;

    /// <summary>Whether the look of the level before disappears.</summary>
    public bool isReplaceGraphic;

    /// <summary>Seconds that the look, or each of its parts, needs to grow.</summary>
    public float showTime = 0.25f;

    /// <summary>Seconds between two parts.</summary>
    public float delayStep;

    /// <summary>Seconds that the old look needs to shrink. The new one begins to grow after that.</summary>
    public float hideTime = 0.15f;

    /// <summary>The look's template, if looks are spawned.</summary>
    public Template? levelTemplate;

    /// <summary>The look's object in the scene, if looks are switched on and off.</summary>
    public SceneObject? levelObject;

    /// <summary>Name of another object below the item that also belongs to this look. Empty for none.</summary>
    public string graphicsFindByName = "";

    /// <summary>The object that shows this level now.</summary>
    public SceneObject? lastLevelObject;
}
