using System;

namespace Dunefall.Interface;

/// Draws every canvas over the scene.
sealed class CanvasPainter : IDisposable
{
    public void Draw()
    {
    }

    public void Dispose()
    {
    }
}
