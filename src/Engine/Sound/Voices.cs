using System.Threading;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>All sounds that are playing. Sounds that begin in the same frame begin with the same sample.</summary>
static class Voices
{
    const int MaxHeard = 32;

    /// <summary>Held by the game while it changes the list of sounds, and by the
    /// mixer while it mixes a block.</summary>
    public static readonly Lock Gate = new();

    static readonly List<Voice> all = [];
    static readonly Stack<Voice> idle = [];
    static readonly Comparison<Voice> loudestFirst = static (a, b) => b.Loudness.CompareTo(a.Loudness);

    static Voices() => ProcessState.OnReset(() =>
    {
        lock (Gate)
            all.Clear();
    });

    public static void Begin(AudioSource source, AudioClip clip, float scale, bool isOneShot, float delay)
    {
        if (!idle.TryPop(out var voice))
            voice = new Voice();
        voice.Begin(source, clip, scale, isOneShot, delay);
        lock (Gate)
            all.Add(voice);
    }

    public static bool IsPlaying(AudioSource source)
    {
        foreach (var voice in all)
            if (voice.source == source && voice.IsPlaying)
                return true;
        return false;
    }

    public static void Pause(AudioSource source)
    {
        foreach (var voice in all)
            if (voice.source == source && voice.IsPlaying)
                voice.Pause(true);
    }

    /// <summary>Continues the paused sounds of a source. Returns false if its clip wasn't paused.</summary>
    public static bool Resume(AudioSource source)
    {
        bool hasPaused = false;
        foreach (var voice in all)
            if (voice.source == source && voice.isPaused && !voice.isStopped)
            {
                voice.Pause(false);
                hasPaused |= !voice.isOneShot;
            }
        return hasPaused;
    }

    /// <summary>Stops the sounds of a source. One that has already ended for the game
    /// may still be heard to its end.</summary>
    public static void Stop(AudioSource source, bool onlyClip = false)
    {
        foreach (var voice in all)
            if (voice.source == source && (voice.IsPlaying || voice.isPaused) && !(onlyClip && voice.isOneShot))
                voice.isStopped = true;
    }

    /// <summary>Called once a frame. Tells the mixer how each sound is to be heard now.</summary>
    public static void Run()
    {
        var ear = AudioListener.Position;
        var eye = Camera.Main;
        lock (Gate)
        {
            Jingles.Arrange(all);
            for (int i = all.Count - 1; i >= 0; i--)
                if (!all[i].Tell(ear, eye))
                {
                    all[i].source = null!;
                    idle.Push(all[i]);
                    all[i] = all[^1];
                    all.RemoveAt(all.Count - 1);
                }
            if (all.Count > MaxHeard)
            {
                all.Sort(loudestFirst);
                for (int i = MaxHeard; i < all.Count; i++)
                    all[i].Hush();
            }
        }
        if (AudioMixer.IsHeard)
            foreach (var voice in all)
                voice.Prepare();
    }

    /// <summary>Adds all sounds to their groups and returns true while a jingle is heard. Called on the speakers'
    /// thread while it holds <see cref="Gate"/>.</summary>
    public static bool Mix(float[][] groups, float[] buffer)
    {
        bool hasJingle = false;
        foreach (var voice in all)
        {
            voice.Mix(groups[(int)voice.source.group], buffer);
            hasJingle |= voice.IsHeardJingle;
        }
        return hasJingle;
    }
}
