using Dunefall.Engine.Interface;

namespace Dunefall.Game.Spare.Interface.Previews;

public enum ISkinType
{
    item = 0,
    wear = 1,
    character = 2,
}

/// <summary>An item of a shop or wardrobe: a thing, a piece of clothing or a character.</summary>
public interface ISkin
{
    ISkinType GetSkinType();
    void UnlockSkin(bool unlock);
    string GetName();
    Sprite? GetIcon();

    /// <summary>Returns the parts of the body that are hidden under the item.</summary>
    IReadOnlyList<string>? GetWearAlphaMask();
    Sprite? GetProgressIcon();
    SceneObject InstantiatePreview();

    /// <summary>Returns the template of the item's preview, or null if it has none.</summary>
    Template? GetPreview();
    Template? GetTemplate();
    T GetAdditionalData<T>(int dataIndex);
}
