namespace Dunefall.Game.Motion.Steering;

/// <summary>An object whose position can be read and changed. Not used by the village yet.</summary>
public interface IPosition
{
    void SetPosition(Vector3 position);
    Vector3 GetPosition();
}
