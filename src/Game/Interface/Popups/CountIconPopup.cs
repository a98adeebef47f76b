using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Interface.Popups;

/// <summary>Shows an amount that the hero got, such as "+2" and a picture of wood. Amounts of one kind in quick
/// succession add up, and each popup sounds a note higher than the one before.</summary>
public sealed class CountIconPopup : Popup, ITextPopup, IImagePopup
{
    /// <summary>Longest time in seconds between two popups at which the note still rises. A strike of the pickaxe takes
    /// 0.7 s, and what it yields comes a little later.</summary>
    const float SecondsToRise = 1.1f;

    /// <summary>Number of highest notes that repeat once the last one has sounded.</summary>
    const int RepeatedNotes = 4;

    public sealed class CountData(Sprite icon)
    {
        public readonly Sprite Sprite = icon;
        public float Count;

        /// <summary>Game time at which the count starts again from zero.</summary>
        public double Time;

        public bool IsOutdated() => Time <= GameTime.time;
    }

    static readonly List<CountData> counts = [];
    static double lastPopupTime;
    static int note;

    public required Label text { get; init; }
    public required Label text2 { get; init; }
    public required Image image { get; init; }

    public AudioSource? PickUpSound;

    /// <summary>The notes from low to high.</summary>
    public AudioClip[] notes = [];

    static CountIconPopup() => ProcessState.OnReset(() =>
    {
        counts.Clear();
        lastPopupTime = 0;
        note = 0;
    });

    public override void RunPopup(float duration, Vector2 scale)
    {
        base.RunPopup(duration, scale);
        note = GameTime.time - lastPopupTime < SecondsToRise ? note + 1 : 0;
        lastPopupTime = GameTime.time;
        if (PickUpSound is null)
            return;
        if (note >= notes.Length)
            note = Math.Max(0, notes.Length - RepeatedNotes);
        if (notes.Length > 0)
            PickUpSound.clip = notes[note];
        PickUpSound.Play();
    }

    /// <summary>Adds to the count of this icon. If nothing is added for <paramref name="delay"/> seconds, the count
    /// starts again from zero.</summary>
    public void SetValue(float value, Sprite icon, float delay)
    {
        var count = Find(icon);
        if (count.IsOutdated())
            count.Count = 0;
        count.Count += value;
        count.Time = GameTime.time + delay;
        text.text = "+" + count.Count;
    }

    public void ResetCount(Sprite icon) => Find(icon).Count = 0;

    /// <summary>Returns the icon's position among those that count now, so that their popups can stand side by
    /// side.</summary>
    public static int GetIndexOfCountData(Sprite icon)
    {
        int place = 0;
        foreach (var count in counts)
        {
            if (count.IsOutdated())
                continue;
            if (count.Sprite == icon)
                return place;
            place++;
        }
        return 0;
    }

    static CountData Find(Sprite icon)
    {
        foreach (var count in counts)
            if (count.Sprite == icon)
                return count;
        var added = new CountData(icon);
        counts.Add(added);
        return added;
    }
}
