using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Giving;

/// <summary>Tells whoever has come to give something from a passer-by, who needs it elsewhere. Who walks against a machine has come to
/// it, too.</summary>
public sealed class Player_Halt : Component
{
    /// <summary>Shorter is only a change of direction. It has to feel like at once.</summary>
    const float SecondsToStop = 0.2f;

    /// <summary>In metres a second.</summary>
    const float Creeping = 0.4f;

    Vector3 place;
    float stands;

    public bool HasStopped => stands >= SecondsToStop;

    protected override void Update()
    {
        stands = Vector3.Distance(transform.Position, place) > Creeping * GameTime.deltaTime ? 0 : stands + GameTime.deltaTime;
        place = transform.Position;
    }
}
