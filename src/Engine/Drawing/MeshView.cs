using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// Shows a model at the place of its object.
public sealed class MeshView : Renderer
{
    string ownModel = "";

    /// The name of the file in assets/models, without its ending.
    public string model
    {
        get => ownModel;
        set
        {
            if (ownModel == value)
                return;
            ownModel = value;
            LooksVersion++;
            ChangeBox();
        }
    }

    public override Bounds Bounds => Model.Find(model, this).Bounds.Transform(transform.LocalToWorld);

    internal override bool IsFirm => true;
}
