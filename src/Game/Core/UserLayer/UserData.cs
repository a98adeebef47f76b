using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Core.UserLayer;

/// Saves the game: every 100 s of play, when the window is put away or closed, and whenever a feature asks.
/// Whoever has something to keep writes it in <see cref="onDataSaved"/>.
[ExecutionOrder(-30)]
public sealed class UserData : Component
{
    const float SecondsBetweenSaves = 100;

    public event Action? onDataSaved;

    protected override void OnCreate()
    {
        Application.PauseChanged += SaveWhenPaused;
        Application.Quitting += SaveData;
    }

    protected override void OnStart() => StartRoutine(SaveNowAndThen());

    protected override void OnDestroy()
    {
        Application.PauseChanged -= SaveWhenPaused;
        Application.Quitting -= SaveData;
    }

    public void SaveData()
    {
        onDataSaved?.Invoke();
        if (Preferences.Flush())
            Log.Message("Data saved");
    }

    void SaveWhenPaused(bool isPaused)
    {
        if (isPaused)
            SaveData();
    }

    IEnumerator<Wait> SaveNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            while (User.GetSession().sessionState != SessionStates.running)
                yield return Wait.Frame;
            SaveData();
            Log.Message("Auto save complete");
        }
    }
}
