using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Sand;

/// <summary>The pack on the hero's back: a glass that shows how much sand is in his bag, and a hose to the vacuum in
/// his hand.</summary>
public sealed class VacuumPack : Component
{
    const string Hose = "hose";
    const float SecondsToFill = 0.2f;
    const float LowestLevel = 0.02f;

    Player_DiggingSand Digging => field ??= GetInParents<IDiNode>()!.Get<Player_DiggingSand>()!;
    float level;
    float change;

    public required PeopleView figure;

    /// <summary>The sand in the glass. Its model is as high as the full glass.</summary>
    public required Transform sand;

    protected override void Update()
    {
        ShowHose(Digging.HandView is not null);
        if (Digging.VgSlot is null)
            return;
        level = Smooth.Damp(level, Math.Clamp(Digging.GetResourceFillProgress(), LowestLevel, 1), ref change,
            SecondsToFill,
            GameTime.deltaTime);
        sand.LocalScale = new Vector3(1, level, 1);
    }

    void ShowHose(bool isShown)
    {
        if (isShown != figure.hiddenParts.Contains(Hose))
            return;
        if (isShown)
            figure.hiddenParts.Remove(Hose);
        else
            figure.hiddenParts.Add(Hose);
    }
}
