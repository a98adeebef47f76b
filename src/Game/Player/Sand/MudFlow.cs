using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Sand;

/// <summary>Moves the sand that flies into the vacuum's nozzle.</summary>
public sealed class MudFlow : Component
{
    public required VacuumStream stream;

    /// <summary>Speed at which the sand flies.</summary>
    public float suctionSpeed = 1;

    /// <summary>Number of times per second that the stream turns around itself.</summary>
    public float suctionTextureSpeed = 1.5f;

    protected override void OnEnable() => stream.flow = 0;

    protected override void Update()
    {
        stream.flow += suctionSpeed * GameTime.deltaTime;
        stream.turn = (stream.turn + suctionTextureSpeed * GameTime.deltaTime) % 1;
    }
}
