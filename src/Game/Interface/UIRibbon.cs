using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Interface;

/// <summary>Shows good news on a ribbon that unrolls and rolls up again.</summary>
public sealed class UIRibbon : UIElement
{
    const float OpenSeconds = 0.35f;
    const float ReadSeconds = 2.2f;
    const float CloseSeconds = 0.2f;
    const float AnnouncedSeconds = 0.2f;

    float secondsLeft;

    public required RectTransform ribbon;
    public required Label label;

    /// <summary>Picture beside the text, for news about a thing.</summary>
    public required Image icon;

    /// <summary>The part of the screen that the ribbon leaves free below it, in pixels.</summary>
    public static Rect RoomBelow
    {
        get
        {
            var ribbon = UIManager.GetModule<UIRibbon>()?.ribbon;
            float height = ribbon is null ? 0 : ribbon.sizeDelta.Y - ribbon.Get<ScreenPlace>()!.Current.Y;
            return new Rect(0, 0, Screen.Width, Screen.Height - height * Canvas.PixelsPerUnit);
        }
    }

    /// <summary>True while news is shown or waits for its turn.</summary>
    public static bool HasNews => Queue is { HasNews: true };

    /// <summary>Queues news, which the ribbon shows after all earlier popups. When its turn has come,
    /// <paramref name="isDue"/> is asked first. News that is no longer due is dropped.</summary>
    public static void Tell(string news, Sprite? picture = null, Func<bool>? isDue = null) =>
        Queue?.Show<UIRibbon>(ribbon =>
        {
            if (isDue?.Invoke() != false)
                ribbon.Show(news, picture);
        });

    /// <summary>Holds back other news for a moment, because good news is about to follow.</summary>
    public static void Announce() => Queue?.ExpectedToOpenPopup(AnnouncedSeconds);

    /// <summary>Calls <paramref name="then"/> once all queued news has been read.</summary>
    public static void AfterNews(Action then)
    {
        if (Queue is { } queue)
            queue.WaitForAllPopupsToClose(then);
        else
            then();
    }

    static UIPopupsParent? Queue =>
        UIManager.GetModule<UIRibbon>()?.GetInParents<UIPopupsParent>(includeInactive: true);

    public void Show(string text, Sprite? picture = null)
    {
        label.text = text;
        icon.sprite = picture;
        icon.sceneObject.SetActive(picture is not null);
        Tweening.KillOf(ribbon);
        sceneObject.SetActive(true);
        ribbon.LocalScale = new Vector3(0, 1, 1);
        ribbon.TweenScale(1, OpenSeconds).SetEase(Ease.OutBack);
        secondsLeft = OpenSeconds + ReadSeconds;
    }

    /// <summary>Counts down the time to read the news. While a window covers the ribbon, the time doesn't
    /// pass.</summary>
    protected override void Update()
    {
        if (secondsLeft <= 0)
            return;
        secondsLeft = QuietMoment.IsReading ? ReadSeconds : secondsLeft - GameTime.deltaTime;
        if (secondsLeft <= 0)
            ribbon.TweenScale(new Vector3(0, 1, 1), CloseSeconds).SetEase(Ease.InQuad)
                .OnComplete(() => sceneObject.SetActive(false));
    }
}
