using Dunefall.Engine.Interface;

namespace Dunefall.Game.DevTools;

/// <summary>Shows one of several texts. Its buttons lead to the next and the previous one, and from the last to the
/// first.</summary>
public sealed class UIChoice : Component
{
    public required Label label;
    public IReadOnlyList<string> options = [];

    public event Action<int>? onValueChanged;

    public int Value { get; private set; }

    protected override void OnCreate() => Show();

    public void Next() => Set(Value + 1);
    public void Previous() => Set(Value - 1 + options.Count);

    public void SetSilently(int value)
    {
        Value = options.Count == 0 ? 0 : value % options.Count;
        Show();
    }

    void Set(int value)
    {
        SetSilently(value);
        onValueChanged?.Invoke(Value);
    }

    void Show() => label.text = Value < options.Count ? options[Value] : "";
}
