namespace Dunefall.Game.Spare.Motion.Steering;

/// <summary>An object whose position can be read and changed.</summary>
public interface IPosition
{
    void SetPosition(Vector3 position);
    Vector3 GetPosition();
}
