using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Player;

/// How far and how wide the hero strikes with bare hands: metres, and degrees of the full opening.
public sealed class PlayerConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    const string Radius = "Extraction Base Radius", TriggerAngle = "Extraction Base Trigger Angle", SplashAngle = "Extraction Base Hit Splash Angle";

    public float extractionBaseRadius;
    public float extractionBaseTriggerAngle;
    public float extractionBaseHitSplashAngle;

    public void Import(TableData.Row row)
    {
        extractionBaseRadius = row.TryGetValue(Radius, extractionBaseRadius);
        extractionBaseTriggerAngle = row.TryGetValue(TriggerAngle, extractionBaseTriggerAngle);
        extractionBaseHitSplashAngle = row.TryGetValue(SplashAngle, extractionBaseHitSplashAngle);
    }

    public TableData.Row Export() => new(name,
        (Radius, extractionBaseRadius), (TriggerAngle, extractionBaseTriggerAngle),
        (SplashAngle, extractionBaseHitSplashAngle));
}
