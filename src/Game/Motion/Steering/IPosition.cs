using System.Numerics;

namespace Dunefall.Game.Motion.Steering;

public interface IPosition
{
    void SetPosition(Vector3 position);
    Vector3 GetPosition();
}
