using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Popups;

namespace Dunefall.Game.Interface;

/// <summary>A ribbon that unrolls with good news and rolls up again.</summary>
public sealed class UIRibbon : UIElement
{
    const float SecondsToOpen = 0.35f, SecondsToRead = 2.2f, SecondsToClose = 0.2f;

    float left;

    public required RectTransform ribbon;
    public required Label label;

    /// <summary>Beside the text, for news of a thing.</summary>
    public required Image icon;

    /// <summary>When its turn comes.</summary>
    public static void Tell(string news, Sprite? picture = null) => Queue?.Show<UIRibbon>(ribbon => ribbon.Show(news, picture));

    /// <summary>Calls when all has been read that is to be told.</summary>
    public static void AfterNews(Action then)
    {
        if (Queue is { } queue)
            queue.WaitForAllPopupsToClose(then);
        else
            then();
    }

    static UIPopupsParent? Queue => UIManager.GetModule<UIRibbon>()?.GetInParents<UIPopupsParent>(includeInactive: true);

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
            ribbon.TweenScale(new Vector3(0, 1, 1), SecondsToClose).SetEase(Ease.InQuad).OnComplete(() => sceneObject.SetActive(false));
    }
}
