using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Sounds;

/// <summary>Sounds of buttons, windows and counters. Every scene with an interface needs them.</summary>
public static class InterfaceSounds
{
    public static SceneObject Compose()
    {
        var bank = new SceneObject("Interface Sounds");
        bank.Add(new UISounds
        {
            ClickSound1 = Sound("ui_click1"), ClickSound2 = Sound("ui_click2"), ClickSound3 = Sound("ui_click3"),
            SelectSound = Sound("ui_select"), TabChengeSound = Sound("ui_tab"),
            OpenSound = Sound("ui_open"), CloseSound = Sound("ui_close"),
            DynPopupAppearSound = Sound("ui_popup"), DynPopupDisappearSound = Sound("ui_popdown"),
            CountSound = Sound("ui_step"), PickupSound = Sound("pickup_pop"),
            ClaimSound = Sound("ui_claim"), BuySound = Sound("ui_buy"),
            GemsFlySound = Sound("ui_gems"),
            CompliteSound = Sound("jingle_quest"), UpgradeSound = Sound("jingle_craft"), EquipSound = Sound("equip"),
            ExpeditionScreenInfoSound = Sound("ui_map_info"), MapLocationEdgesAppearSound = Sound("ui_map_edge"),
            UnblockingMapAreaSound = Sound("ui_map_unlock"),
            GoldChestDisappearSound = AudioClips.Find("gold_gone"),
        });
        return bank;

        AudioSource Sound(string name)
        {
            var source = new AudioSource { variations = AudioClips.FindAll(name), group = AudioGroup.Ui };
            bank.Add(source);
            return source;
        }
    }
}
