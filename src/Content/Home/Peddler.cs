using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.People;
using Dunefall.Content.Quests;
using Dunefall.Content.Scenery;
using Dunefall.Content.Villagers;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Villagers.Feelings;

namespace Dunefall.Content.Home;

/// <summary>Sol, a peddler who comes by once the village begins to turn green. He gives boards for stones, packs up and
/// moves on. Later in the story he comes to stay.</summary>
static class Peddler
{
    public const string Name = "Peddler";
    public const string Stones = Name + " In";

    const int Boards = 15;
    const int Heaps = 5;
    const float SecondsToTrade = 0.4f;
    const float SecondsToTalk = 3.4f;
    const float SecondsToPack = 0.4f;
    const float MostSecondsToLeave = 25;

    static readonly Vector3 gate = new(0, 0, -29.4f);

    public static SceneObject Standing(float x, float z)
    {
        var stones = Pile.In(Name, new Vector3(-1.7f, 0, -0.5f), new Cell(5, 2, 1));
        stones.cargoResourceType = Item.Stone;
        var sol = Walker.Create("Sol on His Way", Manner.Sol, new Vector3(0, 0, 0.2f), speed: 2.2f);
        sol.transform.LocalEulerAngles = new Vector3(0, 180, 0);
        sol.Get<NavigationAgent>()!.holdsPlace = true;
        sol.Add(Words.Over(Manner.Sol, out var speech));
        var goods = new SceneObject("Goods")
        {
            Prop.Plain("rug_2", 0, -0.2f), Prop.Solid("wood_pile", 1.6f, -0.4f, yaw: 100, scale: 0.8f),
            Prop.Solid("luggage", 1.6f, -1.6f, yaw: -30),
            new NavigationObstacle { center = new Vector3(1.8f, 0.5f, -1.1f), size = new Vector3(1.8f, 1, 2.1f) },
            stones.sceneObject, Pile.Mat(stones),
        };
        return new SceneObject(Name, new Vector3(x, 0, z), active: false)
        {
            new Trade(goods, sol, speech, stones), goods, sol
        };
    }

    public static GameAction Pays(Things things) => new CustomAction { onActionFire = things.Get<Trade>(Name).Close };

    sealed class Trade(SceneObject goods, SceneObject sol, Speech speech, IReach stones) : Component, IUsedByHero
    {
        bool IUsedByHero.IsTrade => true;
        bool IUsedByHero.IsUseful => IsActiveAndEnabled;
        bool IReach.CanActFrom(Vector3 point) => stones.CanActFrom(point);

        public void Close() => StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            speech.Say("npc_peddler_says", VillagerSounds.Voice(Manner.Sol, "thanks"));
            new DropItems { drops = [new(Item.Plank, Boards, Heaps, SecondsToTrade)] }.Init(goods);
            yield return Wait.Seconds(SecondsToTalk);
            goods.transform.TweenScale(0, SecondsToPack).SetEase(Ease.InBack).OnComplete(() => goods.SetActive(false));
            var legs = sol.Get<NavigationAgent>()!;
            legs.SetDestination(gate);
            for (float left = MostSecondsToLeave; left > 0 && legs.HasPath; left -= GameTime.deltaTime)
                yield return Wait.Frame;
            sceneObject.SetActive(false);
        }
    }
}
