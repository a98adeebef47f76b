using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Player.Sand;

/// <summary>Tells the player why the sand that he walks against doesn't give way. It is a trigger round the hero.</summary>
public sealed class Player_SandRequireBehaviour : Component
{
    const float SecondsOfPopup = 1;
    const int FontSize = 32;

    static readonly Colour red = new(1, 0, 0);

    Player_DiggingSand diggingSand = null!;

    public float PopupOffsetY = 2;

    protected override void OnCreate() => diggingSand = GetInParents<Player_DiggingSand>(includeInactive: true)!;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<SandPlaneCollider>() is null || other.GetInParents<SandPlaneGameplay>() is not { } sand)
            return;
        if (sand.LockInteractable)
        {
            Say(LocalizationConfig.GetLocalizationFromKey("sand_digging_lock", sand.LockInteractableMessage));
        }
        else if (sand.UseRequiredLevel && !diggingSand.HasRequiredTool(sand.ToolRequiredLevel))
        {
            sand.PlayBlinkAnimation(red, 0.5f);
            var popup = Say(LocalizationConfig.GetLocalizationFromKey("lvl", $"lvl {sand.ToolRequiredLevel + 1}"));
            if (diggingSand.requiredTool.GetIcon(sand.ToolRequiredLevel) is { } icon)
                popup?.SetSprite(icon);
        }
    }

    TextIconPopup? Say(string text) =>
        UIManager.GetModule<PopupsController>()?.RunPopup<TextIconPopup>("Require Level Popup 2", SecondsOfPopup, new Vector2(0.01f))
            ?.SetPositionData(PopupSpace.WorldSpace, diggingSand.transform.Position + new Vector3(0, PopupOffsetY, 0))
            .SetText(text, FontSize)
            .SetText2(LocalizationConfig.GetLocalizationFromKey("mine_notification_hoover", "VACUUM"), FontSize);
}
