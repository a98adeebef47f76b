using System.Runtime.InteropServices;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>Base class of everything visible. A renderer only describes what to show; the program reads that and draws
/// it.</summary>
public abstract class Renderer : Component
{
    /// <summary>Name of the value that mixes the thing's colours with the colour "_ColorLerp", from 0 to 1. Used for
    /// flashes.</summary>
    public const string Lerp = "_Lerp";
    public const string LerpColour = "_ColorLerp";

    /// <summary>Name of the value that makes the thing look locked, from 0 to 1, by tinting it and turning it
    /// grey.</summary>
    public const string Locked = "_Lerp2";
    public const string LockColour = "_Lerp2Color";
    public const string LockGrey = "_Lerp2Grayscale";

    /// <summary>The result of the last test whether a renderer is seen. <c>Box</c> is the space that it takes up, and
    /// <c>IsKnown</c> is false once that has changed. <c>Margin</c> is how far in metres the cameras can move before
    /// the test has to be repeated.</summary>
    internal record struct Sight(Bounds Box, bool IsKnown, bool IsSeen, double Margin);

    static readonly List<Renderer> all = [];
    static readonly List<Sight> sights = [];
    static readonly Colour flash = Colour.Hex("#FFEDCC");

    readonly List<(string name, Vector4 value)> values = [];
    Colour ownTint = Colour.White;

    /// <summary>Index of the renderer in both lists, or −1 while it is disabled.</summary>
    int place = -1;

    public bool castsShadow = true;

    /// <summary>Whether the thing stands still most of the time, so that it can be drawn together with its
    /// surroundings. Anything else on the ground needs a <see cref="BlobShadow"/>, because the simpler picture draws no
    /// other shadow for it.</summary>
    public bool isStatic = true;

    public event System.Action? BecameVisible;
    public event System.Action? BecameInvisible;

    public static System.ReadOnlySpan<Renderer> All => CollectionsMarshal.AsSpan(all);
    internal static System.Span<Sight> Sights => CollectionsMarshal.AsSpan(sights);

    /// <summary>The upright box around the thing, in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether the box only changes when the object moves or <see cref="ChangeBox"/> is called.</summary>
    internal virtual bool IsFirm => false;

    /// <summary>Whether any camera that shows the world sees the thing.</summary>
    public bool IsVisible => place >= 0 && sights[place].IsSeen;

    /// <summary>Grows whenever the look of the thing changes.</summary>
    public int LooksVersion { get; protected set; }

    /// <summary>The colour by which all colours of the thing are multiplied.</summary>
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

    /// <summary>Call this when the box has changed although the object hasn't moved.</summary>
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
