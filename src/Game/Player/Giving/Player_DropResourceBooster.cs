using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Giving;

/// <summary>Lets the hero hand over more and more at once, as long as he feeds one thing without a pause.</summary>
public sealed class Player_DropResourceBooster : Component
{
    float boostTimer;
    float boostResetTimer;
    bool boostEnabled;
    int fed;

    /// <summary>How fast it grows with the square of the seconds, up to how many pieces.</summary>
    public float boostModificator = 15;
    public int maxAmount = 10;

    /// <summary>So long a pause is forgiven.</summary>
    public float resetBoostTime = 0.3f;

    public int GetDropAmount(int requiredAmount, int availableAmount) =>
        Math.Min(GetMaxAmount(), Math.Min(requiredAmount, availableAmount));

    public int GetMaxAmount() => Math.Clamp((int)MathF.Round(boostTimer * boostTimer * boostModificator), 1, maxAmount);

    /// <summary>At every handing over; the hash tells what is fed.</summary>
    public void Boost(int resetHash)
    {
        if (boostEnabled && fed != resetHash)
        {
            Stop();
            return;
        }
        boostEnabled = true;
        fed = resetHash;
        boostResetTimer = 0;
    }

    protected override void OnEnable()
    {
        Stop();
        fed = 0;
    }

    protected override void Update()
    {
        if (!boostEnabled)
            return;
        boostTimer += GameTime.deltaTime;
        boostResetTimer += GameTime.deltaTime;
        if (boostResetTimer >= resetBoostTime)
            Stop();
    }

    void Stop() => (boostEnabled, boostTimer, boostResetTimer) = (false, 0, 0);
}
