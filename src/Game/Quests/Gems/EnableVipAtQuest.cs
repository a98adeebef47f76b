using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Gems;

/// <summary>Lets the story decide from when on VIP is offered. Sits beside the quest line.</summary>
public sealed class EnableVipAtQuest : Component
{
    public enum ShowType
    {
        /// <summary>From now on it may come.</summary>
        enable = 0,
        forceShow = 1,
        forceShowFree = 2,
    }

    ValidatorsSequence sequence = null!;
    IAPPopupsShowService popupsService = null!;

    public required PurchasesConfig config;

    /// <summary>The line knows by now how far the player is.</summary>
    protected override void OnStart()
    {
        (sequence, popupsService) = (Get<ValidatorsSequence>()!, DiNodeExternal.Get<IAPPopupsShowService>()!);
        Check([config.EnableVipAtQuestID], ShowType.enable);
        Check(config.ForceVipAtQuestID, ShowType.forceShow);
        Check(config.ForceFreeVipAtQuestID, ShowType.forceShowFree);
    }

    void Check(List<int> steps, ShowType type)
    {
        foreach (int step in steps)
            if (sequence.CurrentID < step)
                sequence.OnQuestComplete += () =>
                {
                    if (sequence.CurrentID == step)
                        Offer(type);
                };
            else if (type == ShowType.enable)
                Offer(type);
    }

    void Offer(ShowType type)
    {
        (Action offer, string said) = type switch
        {
            ShowType.enable => ((Action)popupsService.EnableVipPopup, "Vip Popup Enabled"),
            ShowType.forceShow => (popupsService.ForceShowVipPopup, "Vip Popup Force Show"),
            _ => (popupsService.ForceShowFreeVipPopup, "Vip Free Popup Force Show"),
        };
        offer();
        Log.Message(said);
    }
}
