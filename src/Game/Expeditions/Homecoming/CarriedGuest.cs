using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;

namespace Dunefall.Game.Expeditions.Homecoming;

/// <summary>A thing that the hero carries home over his head, for everybody to see. Afterwards it is in his
/// bag.</summary>
public sealed class CarriedGuest : Guest
{
    const float MetresAboveGround = 2.5f;
    const float SecondsToPutAway = 0.5f;

    public required SceneObject thing;

    public override float Height =>
        thing.Get<KeepsClear>() is { } size ? MetresAboveGround + size.middle + size.half.Y : base.Height;

    public override void Come(Vector3 from, Vector3 to, float speed)
    {
        who.SetActive(true);
        DiNodeExternal.Get<PlayerRoot>()!.sceneObject.Add(thing);
        thing.transform.LocalPosition = new Vector3(0, MetresAboveGround, 0);
        thing.SetActive(true);
    }

    public override void MoveIn() =>
        thing.transform.TweenScale(0, SecondsToPutAway).SetEase(Ease.InBack).OnComplete(() => thing.Destroy());
}
