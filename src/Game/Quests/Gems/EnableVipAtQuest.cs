using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Gems;

/// <summary>Offers the VIP pack from certain steps of the story on. Belongs on the quest line's object.</summary>
public sealed class EnableVipAtQuest : Component
{
    public enum ShowType
    {
        /// <summary>Allows the offer to appear from this step on.</summary>
        enable = 0,
        forceShow = 1,
        forceShowFree = 2,
    }

    public required PurchasesConfig config;

    ValidatorsSequence Sequence => field ??= Get<ValidatorsSequence>()!;
    IAPPopupsShowService PopupsService => field ??= DiNodeExternal.Get<IAPPopupsShowService>()!;

    /// <summary>Runs in OnStart because the quest line has loaded the player's place in the story by then.</summary>
    protected override void OnStart()
    {
        Check([config.EnableVipAtQuestID], ShowType.enable);
        Check(config.ForceVipAtQuestID, ShowType.forceShow);
        Check(config.ForceFreeVipAtQuestID, ShowType.forceShowFree);
    }

    void Check(List<int> steps, ShowType type)
    {
        foreach (int step in steps)
            if (Sequence.CurrentID < step)
                Sequence.OnQuestComplete += () =>
                {
                    if (Sequence.CurrentID == step)
                        Offer(type);
                };
            else if (type == ShowType.enable)
                Offer(type);
    }

    void Offer(ShowType type)
    {
        (Action offer, string said) = type switch
        {
            ShowType.enable => ((Action)PopupsService.EnableVipPopup, "Vip Popup Enabled"),
            ShowType.forceShow => (PopupsService.ForceShowVipPopup, "Vip Popup Force Show"),
            _ => (PopupsService.ForceShowFreeVipPopup, "Vip Free Popup Force Show"),
        };
        offer();
        Log.Message(said);
    }
}
