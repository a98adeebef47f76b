using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Player;

/// <summary>How far (in metres) and how wide (in degrees from one edge to the other) the hero strikes with bare
/// hands.</summary>
public sealed class PlayerConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    const string Radius = "Extraction Base Radius";
    const string TriggerAngle = "Extraction Base Trigger Angle";
    const string SplashAngle = "Extraction Base Hit Splash Angle";

    public float extractionBaseRadius;
    public float extractionBaseTriggerAngle;
    public float extractionBaseHitSplashAngle;

    public void Import(TableData.Row row)
    {
        extractionBaseRadius = row.TryGetValue(Radius, extractionBaseRadius, 0.1f, 50);
        extractionBaseTriggerAngle = row.TryGetValue(TriggerAngle, extractionBaseTriggerAngle, 1, 360);
        extractionBaseHitSplashAngle = row.TryGetValue(SplashAngle, extractionBaseHitSplashAngle, 1, 360);
    }

    public TableData.Row Export() => new(name,
        (Radius, extractionBaseRadius), (TriggerAngle, extractionBaseTriggerAngle),
        (SplashAngle, extractionBaseHitSplashAngle));
}
