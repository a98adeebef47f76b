using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Player;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Lets a villager say what is on his mind when the hero comes near in a quiet moment. Only one villager
/// speaks at a time, and he breaks off when the player no longer sees him, or watches a scene.</summary>
public sealed class SmallTalk : Component, ITellsTexts
{
    const float NearMetres = 2.6f;
    const float SecondsBetweenPeople = 12;
    const float SecondsBetweenOwnTalks = 150;
    const float SecondsBetweenLooks = 0.33f;

    /// <summary>The way from a villager's feet to the middle of his face.</summary>
    static readonly Vector3 face = new(0, 1.55f, 0);

    static double nextTalk;

    PlayerRoot? hero;
    double nextOwn;

    /// <summary>Key of the small talk that may still have to be broken off.</summary>
    string? said;

    public required Speech speech;

    /// <summary>Returns false while the villager is too busy or too worried for small talk.</summary>
    public Func<bool> isFree = static () => true;

    /// <summary>Key of the text that the villager usually says.</summary>
    public required string key;

    /// <summary>Key of the text that the villager says at the moment instead of the usual one.</summary>
    public string? mood;

    /// <summary>Keys of all texts that <see cref="mood"/> can have.</summary>
    public string[] moods = [];

    /// <summary>Text that the villager says until the thing exists that he usually talks about.</summary>
    public (string key, Func<bool> isOver)? hope;

    /// <summary>Sounds with which the villager says hello. Players can tell villagers apart by them.</summary>
    public required AudioClip[] greeting;

    /// <summary>Key of the text that suits the current state of the village.</summary>
    public string Line => hope is { } early && !early.isOver() ? early.key : key;

    public IEnumerable<(string key, string text)> Texts =>
        [(key, ""), (hope?.key ?? key, ""), .. Array.ConvertAll(moods, static mood => (mood, ""))];

    /// <summary>Whether the player sees the villager's face, and no scene. The words of somebody who is out of the
    /// picture or behind a counter would hang far away, and seem to be somebody else's.</summary>
    bool IsSeen => !Spotlight.IsWatching && FreeScreen.Shows(transform.Position + face);

    static SmallTalk() => ProcessState.OnReset(static () => nextTalk = 0);

    /// <summary>Keeps all villagers from small talk for this many seconds.</summary>
    public static void Hush(float seconds) => nextTalk = GameTime.time + seconds;

    /// <summary>Says hello with a sound, but without words.</summary>
    public void Greet() => speech.voice.PlayOneShot(greeting.PickOther());

    protected override void OnStart() => hero = DiNodeExternal.Get<PlayerRoot>();

    protected override void Update()
    {
        if (!speech.IsTalking)
            said = null;
        else if (speech.Key == said && !IsSeen)
        {
            speech.FallSilent();
            said = null;
        }
        double now = GameTime.time;
        if (now < nextTalk || now < nextOwn || !TimeStaticService.Every(SecondsBetweenLooks))
            return;
        if (hero is null
            || Vector3.DistanceSquared(hero.transform.Position, transform.Position) > NearMetres * NearMetres)
            return;
        if (!isFree() || !IsSeen)
            return;
        nextTalk = now + SecondsBetweenPeople;
        nextOwn = now + SecondsBetweenOwnTalks;
        said = mood ?? Line;
        speech.Say(said, greeting);
    }
}
