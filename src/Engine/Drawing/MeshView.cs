using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Models;

namespace Dunefall.Engine.Drawing;

/// <summary>Shows a model at the place of its object.</summary>
public sealed class MeshView : Renderer
{
    string ownModel = "";

    /// <summary>The name of the file in assets/models, without its ending.</summary>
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
