using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.DevTools;

/// <summary>Lets the hero's vacuum hold any amount of sand.</summary>
public sealed class UIDebugUnlimitedHoover : Component
{
    static readonly Colour on = new(0, 1, 0);

    Player_DiggingSand? diggingSand;

    public required Label textButton;
    public required Image image;
    public bool isUnlimited;

    public bool IsUnlimited => isUnlimited;

    protected override void OnStart()
    {
        if (isUnlimited)
            Show();
    }

    public void Switch() => SetValue(!isUnlimited);

    public void SetValue(bool value)
    {
        isUnlimited = value;
        Show();
    }

    void Show()
    {
        image.colour = isUnlimited ? on : Colour.White;
        textButton.text = $"Unlimited vacuum gun ({(isUnlimited ? "on" : "off")})";
        if (diggingSand is null && DiNodeExternal.TryGet(out PlayerRoot? player))
            diggingSand = player.GetInChildren<Player_DiggingSand>();
        diggingSand?.SetUnlimitedSpace(isUnlimited);
    }
}
