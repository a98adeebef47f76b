using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>The map and its destinations. It saves which of them are open. When the story announces a new one, the map
/// flies there and opens it, unless the destination is still closed to players.</summary>
[ExecutionOrder(Turn.World)]
public sealed class ExpeditionMap3d : Component, ISaveable
{
    public sealed class SaveData
    {
        public sealed class Place
        {
            public LocationType locationType;
            public bool isUnlock;
        }

        /// <summary>Opens the map where the player last looked. Never set by this version, which always begins at the
        /// place that he comes from.</summary>
        public bool savePosition;
        public Vector3 lastPosition;
        public List<Place> locations = [];
    }

    const string SaveKey = "expedition_map_3d";
    const float SecondsBeforeFlight = 1.3f;
    const float SecondsBeforeUnlock = 0.2f;

    /// <summary>Metres added to the distance of closed destinations, so that every open one counts as nearer.</summary>
    const float MetresForClosedPlaces = 1000;

    UIOffscreenIndicatorScreen? screenIndicatorScreen;
    bool isLoad;
    bool isTutorialInit;

    public required SceneObject content;
    public required DragTransform dragTransform;
    public required List<UIExpeditionLocation> locations;

    public DragTransform DragTransform => dragTransform;

    /// <summary>The destination that the story announces.</summary>
    public UIExpeditionLocation? TutorialLocation { get; private set; }

    /// <summary>The button that continues the game: at the destination where the story waits, or else at the one
    /// nearest to the middle of the view. If that destination is out of view, it is the sign at the edge of the screen
    /// that points there.</summary>
    public Button? NextButton
    {
        get
        {
            var next = Awaited;
            var least = float.MaxValue;
            if (next is null)
                foreach (var place in locations)
                {
                    float distance = Vector3.Distance(place.transform.Position, dragTransform.transform.Position)
                        + (place.IsUnlock ? 0 : MetresForClosedPlaces);
                    if (distance < least && place is { IsHome: false, IsComingSoon: false })
                    {
                        next = place;
                        least = distance;
                    }
                }
            return next?.InCamera() == false ? next.offscreenIndicatorUnit?.Sign : next?.buttonTravel.Get<Button>();
        }
    }

    /// <summary>The destination where the story waits for the hero.</summary>
    UIExpeditionLocation? Awaited => locations.Find(static one => one is { IsComingSoon: false, Data.IsAwaited: true });

    protected override void OnCreate()
    {
        DiNodeExternal.TryGet(out screenIndicatorScreen);
        foreach (var place in locations)
            place.Data?.EndReached();
        if (!this.HasSave())
            this.SetKey(SaveKey);
    }

    protected override void OnStart()
    {
        Load();
        Awaited?.ShowGoal();
    }

    protected override void Update()
    {
        if (!isTutorialInit)
            return;
        foreach (var place in locations)
            if (place.InCamera())
                place.Show(animated: true);
            else
                place.Hide();
    }

    public void Load()
    {
        if (this.LoadData(out SaveData? saved))
        {
            foreach (var one in saved.locations)
                if (Find(one.locationType) is { } place && one.isUnlock)
                    place.Unlock(instant: true);
            if (saved.savePosition)
                dragTransform.MoveTo(saved.lastPosition, instant: true);
        }
        isLoad = true;
    }

    public object Save() => new SaveData
    {
        lastPosition = dragTransform.transform.Position,
        locations = locations.ConvertAll(static one =>
            new SaveData.Place { locationType = one.GetLocationType, isUnlock = one.IsUnlock }),
    };

    public void SetEnable(bool enable)
    {
        content.SetActive(enable);
        dragTransform.sceneObject.SetActive(enable);
        if (enable && TutorialLocation is { } place && Preset is { cameraToLocation: true })
        {
            place.SetUnlockValue();
            dragTransform.SetDisableMove(true);
            FadeLocations(true);
            screenIndicatorScreen?.SetVisible(false);
            StartRoutine(FlyTo(place));
        }
        isTutorialInit = true;
        if (!enable)
            dragTransform.SetDisableMove(false);
    }

    /// <summary>Opens a place before the player's eyes, so it waits until the curtain has opened.</summary>
    IEnumerator<Wait> FlyTo(UIExpeditionLocation place)
    {
        do
            yield return Wait.Frame;
        while (Screen.isCovered);
        yield return Wait.RealSeconds(SecondsBeforeFlight);
        // If the player has already left the map, the place opens the next time.
        if (content.ActiveSelf)
            place.Unlock(instant: false);
        TutorialLocation = null;
    }

    public void SetTutorialLocation(LocationType type)
    {
        if (Find(type) is not { IsComingSoon: false } place || place.IsUnlock && Preset is not { replayTutorial: true })
            return;
        place.ShowTutorial(true);
        TutorialLocation = place;
    }

    public void UnlockLocation(LocationType type) => StartRoutine(UnlockLocationCoroutine(type));

    /// <summary>Opens a destination without animation, unless the story is about to show it.</summary>
    public IEnumerator<Wait> UnlockLocationCoroutine(LocationType type)
    {
        yield return Wait.Until(() => isLoad && isTutorialInit);
        yield return Wait.Seconds(SecondsBeforeUnlock);
        if (Find(type) is { IsUnlock: false } place && place != TutorialLocation)
            place.Unlock(instant: true);
    }

    /// <summary>Moves the view to a destination without animation, or to the one where the story waits.</summary>
    public void MoveToLocation(LocationType type)
    {
        if ((Awaited ?? locations.Find(one => one.GetLocationType == type)) is { } place)
            dragTransform.MoveTo(place.CameraPoint, instant: true);
    }

    public void FadeLocations(bool fade)
    {
        foreach (var place in locations)
            place.SetFadeContent(fade);
    }

    static UIExpedition.TutorialPreset? Preset => UIManager.GetModule<UIExpedition>()?.GetTutorialPreset;

    UIExpeditionLocation? Find(LocationType type)
    {
        if (locations.Find(one => one.GetLocationType == type) is { } place)
            return place;
        if (type != LocationType.Pinewood)
            Log.Error("There is no location " + type, this);
        return null;
    }
}
