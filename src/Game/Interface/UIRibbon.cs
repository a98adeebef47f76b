using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Interface;

/// <summary>A ribbon that unrolls with good news and rolls up again.</summary>
public sealed class UIRibbon : UIElement
{
    const float SecondsToOpen = 0.35f;
    const float SecondsToRead = 2.2f;
    const float SecondsToClose = 0.2f;
    const float SecondsToCome = 0.2f;

    float left;

    public required RectTransform ribbon;
    public required Label label;

    /// <summary>Beside the text, for news of a thing.</summary>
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

    /// <summary>When its turn comes.</summary>
    public static void Tell(string news, Sprite? picture = null) =>
        Queue?.Show<UIRibbon>(ribbon => ribbon.Show(news, picture));

    /// <summary>Other news waits a moment longer for good news that is about to come.</summary>
    public static void Announce() => Queue?.ExpectedToOpenPopup(SecondsToCome);

    /// <summary>Calls when all has been read that is to be told.</summary>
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
        ribbon.TweenScale(1, SecondsToOpen).SetEase(Ease.OutBack);
        left = SecondsToOpen + SecondsToRead;
    }

    /// <summary>Behind a window nobody reads it.</summary>
    protected override void Update()
    {
        if (left <= 0)
            return;
        left = QuietMoment.IsReading ? SecondsToRead : left - GameTime.deltaTime;
        if (left <= 0)
            ribbon.TweenScale(new Vector3(0, 1, 1), SecondsToClose).SetEase(Ease.InQuad)
                .OnComplete(() => sceneObject.SetActive(false));
    }
}
