using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Sand;

/// <summary>Keeps the sand on its way into the nozzle on the move.</summary>
public sealed class MudFlow : Component
{
    public required VacuumStream stream;

    /// <summary>How fast it comes, and how often a second it turns round itself.</summary>
    public float suctionSpeed = 1;
    public float suctionTextureSpeed = 1.5f;

    protected override void OnEnable() => stream.flow = 0;

    protected override void Update()
    {
        stream.flow += suctionSpeed * GameTime.deltaTime;
        stream.turn = (stream.turn + suctionTextureSpeed * GameTime.deltaTime) % 1;
    }
}
