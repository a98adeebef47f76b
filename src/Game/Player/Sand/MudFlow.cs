using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Sand;

/// Keeps the sand on its way into the nozzle on the move.
public sealed class MudFlow : Component
{
    public required VacuumStream stream;

    /// How fast it comes, and how often a second it turns round itself.
    public float suctionSpeed = 1, suctionTextureSpeed = 1.5f;

    protected override void OnEnable() => stream.flow = 0;

    protected override void Update()
    {
        stream.flow += suctionSpeed * GameTime.deltaTime;
        stream.turn = (stream.turn + suctionTextureSpeed * GameTime.deltaTime) % 1;
    }
}
