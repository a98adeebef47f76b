using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>Says what is on his mind when the hero comes near in a quiet moment. One villager at a time.</summary>
public sealed class SmallTalk : Component, ITellsTexts
{
    const float Near = 2.6f;
    const float SecondsBetweenPeople = 12;
    const float SecondsToForget = 150;
    const int FramesBetween = 20;

    static double nextTalk;

    PlayerRoot? hero;
    double nextOwn;

    public required Speech speech;

    /// <summary>Nothing else is on his mind.</summary>
    public Func<bool> isFree = static () => true;

    /// <summary>What he always says, what he says instead just now, and all that this can be.</summary>
    public required string key;
    public string? mood;
    public string[] moods = [];

    /// <summary>What he says as long as there isn't yet what he always talks about.</summary>
    public (string key, Func<bool> isOver)? hope;

    /// <summary>By which one knows him with closed eyes.</summary>
    public required AudioClip[] greeting;

    /// <summary>What suits the village as it is.</summary>
    public string Line => hope is { } early && !early.isOver() ? early.key : key;

    public IEnumerable<(string key, string text)> Texts =>
        [(key, ""), (hope?.key ?? key, ""), .. Array.ConvertAll(moods, static mood => (mood, ""))];

    static SmallTalk() => ProcessState.OnReset(static () => nextTalk = 0);

    /// <summary>Nobody chatters for so many seconds.</summary>
    public static void Hush(float seconds) => nextTalk = GameTime.time + seconds;

    /// <summary>Without a word.</summary>
    public void Greet() => speech.voice.PlayOneShot(greeting.PickOther());

    protected override void OnStart() => hero = DiNodeExternal.Get<PlayerRoot>();

    protected override void Update()
    {
        double now = GameTime.time;
        if (now < nextTalk || now < nextOwn || !TimeStaticService.RateLimiter(FramesBetween))
            return;
        if (!isFree() || hero is null || CameraHandler.IsAway
            || Vector3.DistanceSquared(hero.transform.Position, transform.Position) > Near * Near)
            return;
        (nextTalk, nextOwn) = (now + SecondsBetweenPeople, now + SecondsToForget);
        speech.Say(mood ?? Line, greeting);
    }
}
