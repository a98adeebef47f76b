using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.DevTools;

/// <summary>A button of the <see cref="UIDebug"/> panel. A switch shows its state, and has another colour while it is
/// on.</summary>
public sealed class ButtonData : Component
{
    public static readonly Colour Off = Colour.Hex("#5A4459");

    string enabledLabel = "";
    string disabledLabel = "";
    Action<bool>? onClick;
    bool isSwitch;
    bool overrideLabel;

    public required Label text;
    public required Image face;
    public required Image icon;

    public bool State { get; private set; }

    public void Init(string enabled, string disabled, bool state, bool isSwitch, Action<bool>? onClick)
    {
        enabledLabel = enabled;
        disabledLabel = disabled;
        this.isSwitch = isSwitch;
        this.onClick = onClick;
        Get<Button>()!.onClick += Click;
        ForceState(state);
    }

    public void ShowIcon(Sprite sprite)
    {
        icon.sceneObject.SetActive(true);
        icon.sprite = sprite;
    }

    public void Click() => Click(!State);

    public void Click(bool state)
    {
        SetState(state);
        if (!overrideLabel)
            ShowLabel();
        onClick?.Invoke(state);
    }

    /// <summary>Changes the state without calling the button's action.</summary>
    public void ForceState(bool state)
    {
        SetState(state);
        ShowLabel();
    }

    /// <summary>Sets a label that no longer changes with the state.</summary>
    public void SetLabel(string label)
    {
        text.text = label;
        overrideLabel = true;
    }

    void SetState(bool state)
    {
        State = state;
        face.colour = isSwitch && state ? Palette.TealLip : Off;
    }

    void ShowLabel() => text.text = State ? enabledLabel : disabledLabel;
}
