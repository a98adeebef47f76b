namespace Dunefall.Game.Spare.Interface.Previews;

/// <summary>A piece of clothing that can be shown on a figure.</summary>
public interface IPreview
{
    void SetWearPreview(ISkin skin, SceneObject target);
}
