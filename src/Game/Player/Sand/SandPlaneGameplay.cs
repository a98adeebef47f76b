using System.IO;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Player.Zones;

namespace Dunefall.Game.Player.Sand;

/// <summary>Rules of a sand field: how strong a vacuum it needs and how much sand it pays. It stays as the player
/// leaves it, and when hardly any sand is left, the rest sinks into the ground for good.</summary>
public sealed class SandPlaneGameplay : Component, ISaveable, IReach
{
    /// <summary>Saved state of the field. The heights are a PNG file, which is empty if nothing has been dug or nothing
    /// is left.</summary>
    public sealed class SaveStruct
    {
        public bool IsCleaned;
        public byte[] heighmap = [];
    }

    const float SecondsToBlink = 0.35f;
    const float SecondsToSink = 1;
    const float SecondsToUnlock = 0.3f;
    const float SecondsToHint = 1;
    const float SecondsToGleam = 0.7f;

    /// <summary>Seconds without any change of the sand after which nobody is digging any more.</summary>
    const float SecondsBetweenDigs = 1;
    const float GleamStrength = 0.3f;

    /// <summary>Sand that is higher than this hides what lies on the ground.</summary>
    const float HidingMetres = 0.5f;

    /// <summary>The field is saved each time another fifth is dug, so a crash loses at most that much.</summary>
    const int SavesPerField = 5;

    /// <summary>Points around the hero's middle, in metres. If the sand at one of them reaches to his hips, it stops
    /// him.</summary>
    static readonly Vector3[] shoulders =
    [
        default, new(0.42f, 0, 0), new(-0.42f, 0, 0), new(0, 0, 0.42f), new(0, 0, -0.42f),
        new(0.3f, 0, 0.3f), new(-0.3f, 0, 0.3f), new(0.3f, 0, -0.3f), new(-0.3f, 0, -0.3f),
    ];

    SandPlane sandPlane = null!;
    SandSurface surface = null!;
    Routine? outlineAnimation;
    byte[] picture = [];
    bool isStarted;
    int? partsDug;
    double dugAt = double.NegativeInfinity;

    public bool UseRequiredLevel = true;

    /// <summary>Lowest tier of the vacuum that can dig here, counted from 0.</summary>
    public int ToolRequiredLevel;

    /// <summary>Share of the sand (0 to 1) that has to be gone for the field to count as clean.</summary>
    public float CleaningCompletionThreshold = 0.9f;

    /// <summary>How much the sand slows the hero and strains his vacuum.</summary>
    public float Weight = 2;
    public float AreaToEnergyCoef = 1;
    public bool UseVgEnergy = true;

    /// <summary>Pieces of sand that the whole field pays.</summary>
    public int ResourceCount = 10;

    /// <summary>Pieces of sand that <see cref="GetDropCount"/> has already paid.</summary>
    public int CollectedResourceCount;

    /// <summary>Keeps everybody from digging here.</summary>
    public bool LockInteractable { get; set; }

    /// <summary>Text that tells the player why he can't dig here.</summary>
    public string LockInteractableMessage { get; set; } = "";

    public bool NeedSaveHeightMap = true;
    public ZoneGameplay? AttachedZoneGameplay;

    /// <summary>Raised by every measurement that finds a change.</summary>
    public event Action? OnCleaning;
    public event Action? OnCleaned;

    /// <summary>Raised after the sand has blinked to tell the player that he can't dig here.</summary>
    public event Action? OnFailure;

    public bool IsCleaned { get; private set; }
    public float CleaningProgressNormalized =>
        Math.Clamp(sandPlane.cleaningProgressNormalized / CleaningCompletionThreshold, 0, 1);
    public float CleaningProgressWithoutThreshold => Math.Clamp(sandPlane.cleaningProgressNormalized, 0, 1);

    /// <summary>Pieces of sand that the field pays per square metre.</summary>
    public float DensityRelativeToResourceCount
    {
        get => sandPlane == null ? 0 : ResourceCount / sandPlane.startArea;
        set
        {
            if (sandPlane != null)
                ResourceCount = (int)MathF.Round(sandPlane.startArea * value);
        }
    }

    protected override void OnCreate()
    {
        sandPlane = Get<SandPlane>()!;
        surface = Get<SandSurface>()!;
        SettleOnFloor();
        if (this.LoadData(out SaveStruct? save))
            (IsCleaned, picture) = (save.IsCleaned, save.heighmap);
        if (IsCleaned)
        {
            Log.Message("Sand cleaned, not inited. The hero has dug it away before, so it doesn't appear.", this);
            sceneObject.SetActive(false);
            return;
        }
        isStarted = true;
    }

    protected override void OnStart()
    {
        if (NeedSaveHeightMap)
            RestoreHeights();
        sandPlane.onRecalculate += OnRecalculate;
        sandPlane.Init();
        if (AttachedZoneGameplay is not { IsOpen: false } zone)
            return;
        surface.tint = ZoneGameplayConfig.Current?.lockmode.GetSandPlaneLockColor(sandPlane.sourceMaterial)
            ?? surface.tint;
        zone.OnOpen += Unlock;
    }

    protected override void OnDestroy()
    {
        sandPlane.onRecalculate -= OnRecalculate;
        if (AttachedZoneGameplay is not null)
            AttachedZoneGameplay.OnOpen -= Unlock;
    }

    public object? Save()
    {
        if (!isStarted)
            return null;
        return new SaveStruct { IsCleaned = IsCleaned, heighmap = NeedSaveHeightMap ? GetPicture() : [] };
    }

    public int CalculateCollectedResourceCount(float progress) =>
        Math.Min((int)MathF.Round(ResourceCount * progress), ResourceCount);

    /// <summary>Returns how many pieces are due at a progress from 0 to 1, and counts them as paid.</summary>
    public int GetDropCount(float progress)
    {
        int due = CalculateCollectedResourceCount(progress) - CollectedResourceCount;
        if (due <= 0)
            return 0;
        CollectedResourceCount += due;
        return due;
    }

    public float GetCleaningProgress() => CleaningProgressNormalized;

    /// <summary>Cleans the field as if the player had dug all of it.</summary>
    public void ForceClean()
    {
        IsCleaned = true;
        Sink();
        OnCleaned?.Invoke();
    }

    /// <summary>Returns the field whose sand hides what lies at a place, or null if it can be seen.</summary>
    public static SandPlaneGameplay? Over(Vector3 place)
    {
        foreach (var one in World.actualWorld?.All<SandPlaneGameplay>() ?? [])
            if (one is { IsCleaned: false, sceneObject.IsActive: true } && one.surface.HeightAt(place) > HidingMetres)
                return one;
        return null;
    }

    /// <summary>Returns whether there is still something to dig within some metres of a place.</summary>
    public static bool IsLeftAround(Vector3 place, float metres)
    {
        foreach (var one in World.actualWorld?.All<SandPlaneGameplay>() ?? [])
            if (one is { IsCleaned: false, sceneObject.IsActive: true })
                for (float x = -metres; x <= metres; x++)
                    for (float z = -metres; z <= metres; z++)
                        if (one.IsSandAround(place + new Vector3(x, 0, z)))
                            return true;
        return false;
    }

    /// <summary>Returns the nearest place with sand that the hero can touch, or null if there is none. Sand may also be
    /// left under rocks and wrecks. The way to the place ends where the sand begins.</summary>
    public Place? FindPlace(Vector3 hero)
    {
        const int step = SandPlane.subdividionCount;
        Vector3? nearest = null;
        for (int z = step / 2; z < sandPlane.SizeZTexture; z += step)
            for (int x = step / 2; x < sandPlane.SizeXTexture; x += step)
                if (surface.Heights[z * SandSurface.Cells + x] > SandPlane.thresholdPixel << 8)
                {
                    var place = transform.Position + new Vector3(x, 0, z) * SandSurface.CellSize;
                    if ((nearest is not { } other
                        || Vector3.DistanceSquared(place, hero) < Vector3.DistanceSquared(other, hero))
                        && NavigationWorld.FindNearest(place, out var ground) && IsSandAround(ground))
                        nearest = place;
                }
        return nearest is { } sand ? new(null, sand, this) : null;
    }

    bool IReach.CanActFrom(Vector3 point) => IsSandAround(point);
    bool IReach.IsInUse => GameTime.time < dugAt + SecondsBetweenDigs;

    /// <summary>Returns the kind of ground (see <see cref="GroundKinds"/>) for somebody who stands at a
    /// place.</summary>
    public int GroundAt(Vector3 place) =>
        Reaches(place, share: 0.5f) ? GroundKinds.Sand + ToolRequiredLevel : GroundKinds.Dug;

    /// <summary>Returns whether somebody who stands at a place touches sand that can still be dug.</summary>
    public bool IsSandAround(Vector3 place) => Reaches(place, share: (float)SandPlane.thresholdPixel / byte.MaxValue);

    public void SetLockStatus(bool isLocked) => LockInteractable = isLocked;
    public void SetLockMsg(string message) => LockInteractableMessage = message;

    /// <summary>Flies the camera to a place where there is still something to dig.</summary>
    public void ShowTutorialToSand()
    {
        CameraStaticService.ShowTutorCamera(sandPlane.GetRandomPointOnPlane(90));
        this.DelayCall(SecondsToHint, () => PlayBlinkAnimation(Colour.White, 0.15f));
    }

    /// <summary>Makes the sand blink once, unless it is blinking already.</summary>
    public void PlayBlinkAnimation(Colour colour, float value)
    {
        if (outlineAnimation is not { IsDone: false })
            outlineAnimation = StartRoutine(Blink(colour, value));
    }

    /// <summary>Makes the sand shine softly once.</summary>
    public void Gleam() => TweenUtilities.BlinkMaterials(surface, GleamStrength, SecondsToGleam, 1, Colour.White);

    /// <summary>Removes the field for good, because nothing is left to do here.</summary>
    public void Diactivate()
    {
        Log.Message("Destroy sand. Nothing is left to dig here.", this);
        this.ForceSave();
        sceneObject.Destroy();
    }

    /// <summary>Returns whether the sand around a place is higher than a share of its greatest height.</summary>
    bool Reaches(Vector3 place, float share)
    {
        foreach (var shoulder in shoulders)
            if (surface.HeightAt(place + shoulder) > sandPlane.height * share)
                return true;
        return false;
    }

    void SettleOnFloor()
    {
        const float rayHeightMetres = 0.5f;
        const float rayLengthMetres = 1;
        const float sunkMetres = 0.02f;
        var place = transform.Position;
        if (PhysicsWorld.Raycast(place + new Vector3(0, rayHeightMetres, 0), -Vector3.UnitY, out var floor,
            rayLengthMetres,
            LayerMask.Of(Layers.Floor)))
            transform.Position = place with { Y = floor.Point.Y - sunkMetres };
    }

    void RestoreHeights()
    {
        if (picture.Length == 0)
            return;
        try
        {
            sandPlane.startHeightMapFromSaves = HeightPicture.Decode(picture);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"The texture can't be loaded, so the sand lies as at the beginning. {error.Message}", this);
            picture = [];
        }
    }

    void OnRecalculate(ushort[] heights)
    {
        if (!heights.AsSpan().SequenceEqual(sandPlane.startHeightMapFromSaves))
            picture = [];
        if (partsDug is not null)
            dugAt = GameTime.time;
        OnCleaning?.Invoke();
        KeepProgress();
        if (!IsCleaned && sandPlane.cleaningProgressNormalized > CleaningCompletionThreshold)
            ForceClean();
    }

    void KeepProgress()
    {
        int parts = (int)(CleaningProgressNormalized * SavesPerField);
        if (parts > partsDug)
            User.GetData().SaveSoon();
        partsDug = parts;
    }

    /// <summary>Returns the heights as a picture. The last picture is used again until the sand has changed.</summary>
    byte[] GetPicture()
    {
        if (IsCleaned)
            return [];
        if (picture.Length == 0 && sandPlane.IsTextureLoaded
            && sandPlane.redPixelAmount != sandPlane.redPixelStartAmount)
            picture = HeightPicture.Encode(sandPlane.TempTexture);
        return picture;
    }

    void Sink()
    {
        transform.TweenMove(new Vector3(0, -sandPlane.height - 0.1f, 0), SecondsToSink, isRelative: true)
            .SetEase(Ease.InSine).OnComplete(Diactivate);
        GetInChildren<SandPlaneCollider>()?.sceneObject.SetActive(false);
    }

    void Unlock() => Tweening.To(surface, () => surface.tint, v => surface.tint = v, sandPlane.sourceMaterial,
        SecondsToUnlock).SetEase(Ease.OutSine);

    IEnumerator<Wait> Blink(Colour colour, float value)
    {
        TweenUtilities.BlinkMaterials(surface, value, SecondsToBlink, 1, colour);
        yield return Wait.Seconds(SecondsToBlink);
        OnFailure?.Invoke();
    }
}
