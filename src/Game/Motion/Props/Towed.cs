namespace Dunefall.Game.Motion.Props;

/// <summary>Lets an object roll behind a character who pulls it, like a cart.</summary>
public sealed class Towed : Component
{
    /// <summary>Metres from the middle of the object to the character.</summary>
    public float shaft = 1.9f;

    public Transform? puller;

    /// <summary>Place where the object is unhitched.</summary>
    public Transform? home;

    /// <summary>Metres between the character and <see cref="home"/> at which the object is unhitched.</summary>
    public float near = 0.6f;
    public event Action? onHome;

    protected override void LateUpdate()
    {
        if (puller is null)
            return;
        var offset = (puller.Position - transform.Position) with { Y = 0 };
        if (offset.Length() - shaft is > 0 and var slack)
        {
            transform.Position += Vector3.Normalize(offset) * slack;
            transform.LookAt(puller.Position with { Y = transform.Position.Y });
        }
        if (home is null || Vector3.Distance(puller.Position, home.Position) > near)
            return;
        puller = null;
        onHome?.Invoke();
    }
}
