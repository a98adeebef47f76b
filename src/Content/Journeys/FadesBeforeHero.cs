using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;

namespace Dunefall.Content.Journeys;

/// <summary>Makes a picture on a thing transparent where the thing itself is, which is around a hero who stands behind
/// it. Otherwise the picture would hang in the air before his face.</summary>
sealed class FadesBeforeHero : Component
{
    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    protected override void LateUpdate()
    {
        Group.alpha = 1;
        if (AlwaysSeen.All is not [.., var hero] || Camera.Main is not { transform: var eye })
            return;
        var away = transform.Position - hero.transform.Position - new Vector3(0, hero.middle, 0);
        if (Vector3.Dot(away with { Y = 0 }, eye.Forward) < 0)
            Group.alpha = Math.Clamp(2 * Vector3.Cross(away, eye.Forward).Length() / hero.radius - 1, 0, 1);
    }
}
