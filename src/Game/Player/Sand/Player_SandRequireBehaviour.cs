using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Sand;

/// <summary>Tells the player why the sand in front of the hero doesn't give way, for as long as the hero pushes against
/// it. The object needs a trigger around the hero.</summary>
public sealed class Player_SandRequireBehaviour : Component
{
    const float SecondsOfPopup = 1;
    const int FontSize = 32;

    static readonly Colour red = new(1, 0, 0);
    static readonly Vector2 size = new(0.01f);

    Player_DiggingSand DiggingSand => field ??= GetInParents<Player_DiggingSand>(includeInactive: true)!;
    MovementEngine Legs => field ??= GetInParents<IDiNode>()!.Get<MovementEngine>()!;
    Collider? toldBy;
    TextIconPopup? hint;
    double runsOutAt;

    public float PopupOffsetY = 2;

    static PopupsController? Popups => UIManager.GetModule<PopupsController>();

    /// <summary>Place of the hint, which goes with the hero while he slides along the sand.</summary>
    Vector3 OverHero => DiggingSand.transform.Position + new Vector3(0, PopupOffsetY, 0);

    protected override void Update() => hint?.transform.Position = OverHero;

    protected override void OnTriggerEnter(Collider other) => Explain(other);

    protected override void OnTriggerStay(Collider other)
    {
        if (!Legs.IsHeld)
            return;
        if (hint is null)
            Explain(other);
        else if (other == toldBy && GameTime.realTime > runsOutAt - SecondsOfPopup / 2)
            Run();
    }

    void Explain(Collider wall)
    {
        if (wall.Get<SandPlaneCollider>() is null || wall.GetInParents<SandPlaneGameplay>() is not { } sand)
            return;
        if (sand.LockInteractable)
        {
            Say(wall, LocalizationConfig.GetLocalizationFromKey("sand_digging_lock", sand.LockInteractableMessage));
        }
        else if (sand.UseRequiredLevel && !DiggingSand.HasRequiredTool(sand.ToolRequiredLevel))
        {
            sand.PlayBlinkAnimation(red, 0.5f);
            Say(wall, LocalizationConfig.GetLocalizationFromKey("lvl", $"lvl {sand.ToolRequiredLevel + 1}"));
            if (DiggingSand.requiredTool.GetIcon(sand.ToolRequiredLevel) is { } icon)
                hint?.SetSprite(icon);
        }
    }

    void Say(Collider wall, string text)
    {
        toldBy = wall;
        Run();
        hint?.SetPositionData(PopupSpace.WorldSpace, OverHero)
            .SetText(text, FontSize)
            .SetText2(LocalizationConfig.GetLocalizationFromKey("mine_notification_hoover", "VACUUM"), FontSize);
    }

    /// <summary>Shows the hint, or lets it stay if it is still there.</summary>
    void Run()
    {
        runsOutAt = GameTime.realTime + SecondsOfPopup;
        if (hint is not null)
        {
            hint.ClearAllTweens();
            Popups!.RunPopup(SecondsOfPopup, size, hint);
            return;
        }
        hint = Popups?.RunPopup<TextIconPopup>("Require Level Popup 2", SecondsOfPopup, size);
        hint?.onClose += Forget;
    }

    void Forget(Popup closed)
    {
        if (hint == closed)
            hint = null;
    }
}
