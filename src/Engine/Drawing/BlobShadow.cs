namespace Dunefall.Engine.Drawing;

/// <summary>The round shadow under everything that moves. Its radius is 0.52 metres for a person
/// and 0.34 metres for a pickup.</summary>
public sealed class BlobShadow : Listed<BlobShadow>
{
    public float radius = 0.52f;
    public float strength = 1;
}
