using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>One look of an <see cref="UpgradableItem"/>.</summary>
public sealed class UpgradeLevel
{
    public enum TypeShow
    {
        /// <summary>Grows as a whole.</summary>
        Parent = 0,
        /// <summary>Its parts pop up one after the other.</summary>
        Childs = 1,
    }

    public TypeShow typeShow;

    /// <summary>The look before it goes.</summary>
    public bool isReplaceGraphic;

    /// <summary>Seconds to grow, between two parts, and for the former look to shrink; only then the new one
    /// begins.</summary>
    public float showTime = 0.25f;
    public float delayStep;
    public float hideTime = 0.15f;

    /// <summary>What is made for this level, or what the scene holds ready for it.</summary>
    public Template? levelTemplate;
    public SceneObject? levelObject;

    /// <summary>Something else below the item that belongs to this look.</summary>
    public string graphicsFindByName = "";

    /// <summary>What is shown.</summary>
    public SceneObject? lastLevelObject;
}
