using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Spare.Player.View;

/// <summary>Shows one of several looks of a character.</summary>
public sealed class CharacterSkinView : Component
{
    public required SceneObject[] SkinObjects;

    public SceneObject? CurrentSkin { get; private set; }

    /// <summary>Raised with the figure of the new look.</summary>
    public event Action<PeopleView?>? OnSkinChange;

    public int GetSkinsCount() => SkinObjects.Length;

    public int GetSelectedSkinId() => Math.Max(0, Array.FindIndex(SkinObjects, static skin => skin.ActiveSelf));

    public void SetSelectedSkinId(int id)
    {
        for (int i = 0; i < SkinObjects.Length; i++)
            SkinObjects[i].SetActive(i == id);
        CurrentSkin = SkinObjects[id];
        OnSkinChange?.Invoke(CurrentSkin.GetInChildren<PeopleView>());
    }

    /// <summary>Shows the look after the current one, or the one at <paramref name="overrideIndex"/>.</summary>
    public void SetNextSkin(int overrideIndex = -1) =>
        SetSelectedSkinId(overrideIndex != -1 ? overrideIndex : (GetSelectedSkinId() + 1) % SkinObjects.Length);
}
