using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Villagers.Homes;

/// <summary>An entrance to which the hero leads new villagers. It is the door of a house, or the place where villagers
/// wait while there is no free bed. A ring on the ground marks it while a villager is on his way there.</summary>
public sealed class VillageEnter : Component
{
    const float SecondsToShow = 0.25f;
    const float SecondsToHide = 0.15f;
    const float PulseSeconds = 1.5f;
    const float TurnSeconds = 10;
    const float PulseSize = 1.08f;

    readonly List<SceneObject> villagers = [];
    VillageManager? village;
    bool enable = true;

    public EnterType enterType;

    /// <summary>The ring on the ground.</summary>
    public required Transform spriteZone;
    public float radius = 1;

    /// <summary>The house to which the entrance belongs. Null at the place where villagers wait for a bed.</summary>
    public Dorm? house;

    public EnterType EnterType => enterType;

    /// <summary>Returns true if new villagers are received here now. Only one entrance is open at a time. At any other
    /// one, a villager would stop following the hero before he has reached his house.</summary>
    public bool IsOpen => village?.GetFirstFreeDorm() == house;

    protected override void OnCreate()
    {
        SetZone(false);
        village = DiNodeExternal.Get<VillageManager>();
        village?.AddVillageEnterPoint(this);
        village?.OnDornChanged += Refresh;
        village?.OnSettledCountChanged += _ => Refresh();
    }

    public void AddVillager(SceneObject villager)
    {
        if (!villagers.Contains(villager))
            villagers.Add(villager);
        Refresh();
    }

    public void RemoveVillager(SceneObject villager)
    {
        villagers.Remove(villager);
        Refresh();
    }

    void Refresh() => SetZone(villagers.Count > 0 && IsOpen);

    public void SetZone(bool enable)
    {
        if (this.enable == enable)
            return;
        this.enable = enable;
        Tweening.KillOf(spriteZone);
        if (!enable)
        {
            spriteZone.TweenScale(0, SecondsToHide).SetEase(Ease.Linear)
                .OnComplete(() => spriteZone.sceneObject.SetActive(false));
            return;
        }
        spriteZone.sceneObject.SetActive(true);
        spriteZone.LocalScale = Vector3.Zero;
        spriteZone.TweenScale(1, SecondsToShow).SetEase(Ease.OutBack).OnComplete(() =>
        {
            spriteZone.TweenScale(PulseSize, PulseSeconds).SetEase(Ease.Linear).SetLoops(-1, LoopMode.Yoyo);
            spriteZone.TweenSpin(new Vector3(0, 360, 0), TurnSeconds).SetEase(Ease.Linear).SetLoops(-1);
        });
    }
}
