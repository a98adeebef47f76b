namespace Dunefall.Game.Interface.Previews;

/// <summary>A piece of clothing that can be shown on a figure. Not used by the village yet.</summary>
public interface IPreview
{
    void SetWearPreview(ISkin skin, SceneObject target);
}
