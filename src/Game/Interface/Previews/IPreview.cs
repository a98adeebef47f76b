using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Previews;

/// Something worn that can be shown on a figure.
public interface IPreview
{
    void SetWearPreview(ISkin skin, SceneObject target);
}
