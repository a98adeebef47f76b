using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>Something that can be seen. It only tells what is to be shown; whoever draws the frame reads it.</summary>
public abstract class Renderer : Component
{
    /// <summary>How far the colours of the thing are mixed with "_ColorLerp", from 0 to 1: flashes and
    /// blinks.</summary>
    public const string Lerp = "_Lerp";
    public const string LerpColour = "_ColorLerp";

    /// <summary>How far the thing looks locked away, from 0 to 1: tinted, and greyed by a share of its own.</summary>
    public const string Locked = "_Lerp2";
    public const string LockColour = "_Lerp2Color";
    public const string LockGrey = "_Lerp2Grayscale";

    /// <summary>The box in which a renderer was last looked for, whether it is still there, whether it was seen, and by
    /// how many metres it was seen or missed.</summary>
    internal record struct Sight(Bounds Box, bool IsKnown, bool IsSeen, double Margin);

    static readonly List<Renderer> all = [];
    static readonly List<Sight> sights = [];
    static readonly Colour flash = Colour.Hex("#FFEDCC");

    readonly List<(string name, Vector4 value)> values = [];
    Colour ownTint = Colour.White;

    /// <summary>In both lists; −1 while it is off.</summary>
    int place = -1;

    public bool castsShadow = true;

    /// <summary>Stands still most of the time, so that it may be drawn together with its surroundings.</summary>
    public bool isStatic = true;

    public event System.Action? BecameVisible;
    public event System.Action? BecameInvisible;

    public static System.ReadOnlySpan<Renderer> All => CollectionsMarshal.AsSpan(all);
    internal static System.Span<Sight> Sights => CollectionsMarshal.AsSpan(sights);

    /// <summary>The box round it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Its box changes only when its object moves, or when it says so.</summary>
    internal virtual bool IsFirm => false;

    /// <summary>In the view of any camera that shows the world.</summary>
    public bool IsVisible => place >= 0 && sights[place].IsSeen;

    /// <summary>Grows whenever its looks change.</summary>
    public int LooksVersion { get; protected set; }

    /// <summary>Multiplies its colours.</summary>
    public Colour tint
    {
        get => ownTint;
        set
        {
            if (ownTint == value)
                return;
            ownTint = value;
            LooksVersion++;
        }
    }

    public float GetFloat(string name) => Find(name) is >= 0 and var i ? values[i].value.X : 0;

    public Colour GetColour(string name) =>
        Find(name) is >= 0 and var i
            ? new Colour(values[i].value.X, values[i].value.Y, values[i].value.Z, values[i].value.W)
        : name == LerpColour ? flash : Colour.White;

    public void SetFloat(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void SetColour(string name, Colour value) => Set(name, value.ToVector());

    public void SetVector(string name, Vector4 value) => Set(name, value);

    protected override void OnEnable()
    {
        place = all.Count;
        all.Add(this);
        sights.Add(default);
        if (IsFirm)
            transform.BecameStale += ChangeBox;
    }

    protected override void OnDisable()
    {
        if (IsFirm)
            transform.BecameStale -= ChangeBox;
        if (IsVisible)
            See(false);
        (all[place], sights[place]) = (all[^1], sights[^1]);
        all[place].place = place;
        all.RemoveAt(all.Count - 1);
        sights.RemoveAt(sights.Count - 1);
        place = -1;
    }

    /// <summary>It has to be measured again.</summary>
    protected void ChangeBox()
    {
        if (place >= 0)
            Sights[place].IsKnown = false;
    }

    internal void See(bool isSeen)
    {
        Sights[place].IsSeen = isSeen;
        SafeCall.Run(this, isSeen ? static r => r.BecameVisible?.Invoke() : static r => r.BecameInvisible?.Invoke());
    }

    void Set(string name, Vector4 value)
    {
        int i = Find(name);
        if (i >= 0 && values[i].value == value)
            return;
        if (i >= 0)
            values[i] = (name, value);
        else
            values.Add((name, value));
        LooksVersion++;
    }

    int Find(string name)
    {
        for (int i = 0; i < values.Count; i++)
            if (values[i].name == name)
                return i;
        return -1;
    }
}
