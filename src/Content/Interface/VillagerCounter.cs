using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Villagers.Homes;

namespace Dunefall.Content.Interface;

/// <summary>Composes the counter of villagers and of beds for them, the third one below coins and gems.</summary>
static class VillagerCounter
{
    const float Width = 206;

    public static SceneObject Compose()
    {
        var people = new Image { sprite = Sprite.Icon("villager_mira"), keepsAspect = true };
        var amount = new Label();
        var pill = CounterPill.Compose("Villagers", Anchor.TopRight, default, Width, people, amount);
        pill.Add(
            new ScreenPlace { portrait = new(Anchor.TopRight, -28, -366), wide = new(Anchor.TopRight, -168, -224) });
        return GameInterface.Screen("Villagers", new UIVillagersCountInfo { countText = amount, content = pill }, pill);
    }
}
