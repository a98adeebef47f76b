namespace Dunefall.Engine.Drawing;

/// Shows the frame: reads cameras, renderers and canvases of the running scene.
public interface IDrawing
{
    void Draw();
}
