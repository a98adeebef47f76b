namespace Dunefall.Engine.Drawing;

/// <summary>Shows the frame: reads cameras, renderers and canvases of the running scene.</summary>
public interface IDrawing
{
    void Draw();
}
