using Dunefall.Engine.Running;

namespace Dunefall.Game.Player.Giving;

/// <summary>Lets the hero hand over more and more pieces at once while he feeds the same thing without a
/// pause.</summary>
public sealed class Player_DropResourceBooster : Component
{
    float boostTimer;
    float boostResetTimer;
    bool boostEnabled;
    int fed;

    /// <summary>Pieces handed over at once after one second. The number grows with the square of the time.</summary>
    public float boostModificator = 15;

    /// <summary>Most pieces that are handed over at once.</summary>
    public int maxAmount = 10;

    /// <summary>Seconds without handing anything over after which the amount begins at one piece again.</summary>
    public float resetBoostTime = 0.3f;

    public int GetDropAmount(int requiredAmount, int availableAmount) =>
        Math.Min(GetMaxAmount(), Math.Min(requiredAmount, availableAmount));

    public int GetMaxAmount() => Math.Clamp((int)MathF.Round(boostTimer * boostTimer * boostModificator), 1, maxAmount);

    /// <summary>Called each time the hero hands something over. <paramref name="resetHash"/> identifies what he feeds;
    /// if it changes, the amount begins at one piece again.</summary>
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
