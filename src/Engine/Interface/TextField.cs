using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>A line of text that the player can change. A touch begins it; Enter or a touch elsewhere ends it.</summary>
public sealed class TextField : Component, ITouchable
{
    const string Caret = "|";

    int touchedAt = -1;

    public required Label label;
    public int maxLength = 20;

    /// <summary>Raised for every letter that is typed or deleted.</summary>
    public event System.Action? onChange;

    public string text
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    public bool IsWriting => ReferenceEquals(Keys.writer, this);

    bool ITouchable.CanBeTouched => true;

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (phase != TouchPhase.Began)
            return;
        touchedAt = GameTime.frameCount;
        Keys.writer = this;
        Show();
    }

    protected override void Update()
    {
        if (!IsWriting)
            return;
        foreach (char letter in Keys.Typed)
            Take(letter);
        if (touchedAt != GameTime.frameCount && Touches.Count > 0 && Touches.Get(0).Phase == TouchPhase.Began)
            Finish();
    }

    protected override void OnDisable() => Finish();

    void Take(char letter)
    {
        if (letter == '\n')
        {
            Finish();
            return;
        }
        string changed = text + letter;
        if (letter == '\b')
            changed = text == "" ? "" : text[..^1];
        if (changed.Length > maxLength || changed == text)
            return;
        text = changed;
        onChange?.Invoke();
    }

    void Finish()
    {
        if (!IsWriting)
            return;
        Keys.writer = null;
        Show();
    }

    void Show() => label.text = IsWriting ? text + Caret : text;
}
