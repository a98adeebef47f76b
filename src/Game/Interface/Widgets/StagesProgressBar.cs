using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Shows the player's progress in a league: a point for each of its stages, between the pictures of this
/// league and the next one.</summary>
public sealed class StagesProgressBar : UIElement
{
    /// <summary>The points of the stages in order. Each has a parent of its own, which the layout arranges.</summary>
    public required List<Image> levelsPointsFill;
    public required LayoutGroup layout;
    public required Label levelText;
    public required Image currentSkin;
    public required Image nextSkin;
    public required Sprite currentSprite;
    public required Sprite completeSprite;

    /// <summary>A picture for each league. After the last league the pictures begin again.</summary>
    public required Sprite[] stageSkins;

    /// <summary>Number of stages in each league. The last number counts for all further leagues, too.</summary>
    public required int[] stagesInLeague;
    public List<Template> labels = [];

    /// <summary>Shows the point of the current stage. Otherwise that point is hidden.</summary>
    public bool hightlightCurrent = true;

    /// <summary>How many times all pictures have been used.</summary>
    public int loops { get; private set; }
    public int league { get; private set; }

    /// <summary>The current stage within the league, counted from 1.</summary>
    public int level { get; private set; }
    public int[] LevelNumbersInCurrentLeague { get; private set; } = [];
    public List<RectTransform> instancedLabels { get; } = [];
    public Image? currentLevelImage { get; private set; }

    /// <summary>Shows the progress in a level, counted from 0.</summary>
    public void InitializeUI(int currentLevel, string labelText)
    {
        foreach (var point in levelsPointsFill)
            point.colour = Colour.White.WithAlpha(0);
        if (currentLevelImage is { } former)
        {
            former.sprite = completeSprite;
            Rest(former);
            former.transform.LocalScale = Vector3.One;
        }
        levelText.text = labelText;
        CalculateLeagues(currentLevel);
        currentSkin.sprite = stageSkins[league];
        nextSkin.sprite = stageSkins[(league + 1) % stageSkins.Length];
        for (int i = 0; i < level; i++)
            levelsPointsFill[i].colour = Colour.White;
        var current = levelsPointsFill[level - 1];
        if (!hightlightCurrent)
        {
            current.sceneObject.SetActive(false);
            return;
        }
        current.sprite = currentSprite;
        current.colour = Colour.White.WithAlpha(0.5f);
        Pulse(current, 0.3f, Ease.OutSine);
    }

    /// <summary>Completes the current stage and points to the next one.</summary>
    public void ProgressTo()
    {
        var done = levelsPointsFill[level - 1];
        Rest(done);
        Holder(done).LocalScale = Vector3.One;
        done.sprite = completeSprite;
        done.colour = Colour.White.WithAlpha(0);
        done.TweenAlpha(1, 0.35f).SetDelay(0.5f);
        if (level >= levelsPointsFill.Count)
            return;
        var next = currentLevelImage = levelsPointsFill[level];
        Tweening.CallAfter(1, () =>
        {
            next.sprite = currentSprite;
            Pulse(next, 0.6f, Ease.InOutSine);
        });
    }

    /// <summary>Puts a label over the point of a stage, counted from 1. The caller removes it.</summary>
    public void ShowLabelAt(int labelID, int level, float labelYPos = 25)
    {
        var holder = Holder(levelsPointsFill[level - 1]);
        var label = (RectTransform)labels[labelID].Spawn(holder.Parent!).transform;
        layout.Rebuild();
        label.sceneObject.SetActive(true);
        label.anchoredPosition = holder.anchoredPosition + new Vector2(0, labelYPos);
        instancedLabels.Add(label);
    }

    public void SetPointSize(int level, Vector2 size)
    {
        var holder = Holder(levelsPointsFill[level - 1]);
        holder.sizeDelta += size - holder.Size;
    }

    /// <summary>Returns the number of a stage within its league. Both are counted from 1.</summary>
    public int GetLevelInLeague(int level) => FindLeague(level).level;

    internal void CalculateLeagues(int currentLevel)
    {
        (int league, level, int stages) = FindLeague(currentLevel + 1);
        LevelNumbersInCurrentLeague = new int[stages];
        for (int i = 0; i < LevelNumbersInCurrentLeague.Length; i++)
            LevelNumbersInCurrentLeague[i] = currentLevel - level + 2 + i;
        for (int i = 0; i < levelsPointsFill.Count; i++)
            Holder(levelsPointsFill[i]).sceneObject.SetActive(i < stages);
        (loops, this.league) = Math.DivRem(league, stageSkins.Length);
    }

    (int league, int level, int stages) FindLeague(int level)
    {
        for (int league = 0; ; league++)
        {
            int stages = stagesInLeague[Math.Min(league, stagesInLeague.Length - 1)];
            if (level <= stages)
                return (league, level, stages);
            level -= stages;
        }
    }

    static RectTransform Holder(Image point) => (RectTransform)point.transform.Parent!;

    static void Rest(Image point)
    {
        Tweening.KillOf(point);
        Tweening.KillOf(Holder(point));
    }

    static void Pulse(Image point, float seconds, Ease ease)
    {
        point.TweenAlpha(1, seconds).SetEase(Ease.Linear).SetLoops(-1, LoopMode.Yoyo);
        Holder(point).TweenScale(1.1f, seconds).SetEase(ease).SetLoops(-1, LoopMode.Yoyo);
    }
}
