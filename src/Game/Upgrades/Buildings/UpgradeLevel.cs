using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Buildings;

/// One look of an <see cref="UpgradableItem"/>.
public sealed class UpgradeLevel
{
    public enum TypeShow
    {
        /// Grows as a whole.
        Parent = 0,
        /// Its parts pop up one after the other.
        Childs = 1,
    }

    public TypeShow typeShow;

    /// The look before it goes.
    public bool isReplaceGraphic;

    /// Seconds to grow, between two parts, and for the former look to shrink; only then the new one begins.
    public float showTime = 0.25f, delayStep, hideTime = 0.15f;

    /// What is made for this level, or what the scene holds ready for it.
    public Template? levelTemplate;
    public SceneObject? levelObject;

    /// Something else below the item that belongs to this look.
    public string graphicsFindByName = "";

    /// What is shown.
    public SceneObject? lastLevelObject;
}
