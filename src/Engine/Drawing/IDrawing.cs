namespace Dunefall.Engine.Drawing;

/// <summary>Draws each frame from the cameras, renderers and canvases of the running scene.</summary>
public interface IDrawing
{
    void Draw();
}
