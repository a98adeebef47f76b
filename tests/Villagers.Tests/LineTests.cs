using Dunefall.Content.Items;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests how thirsty villagers wait in line at the water basin.</summary>
public sealed class LineTests : InStory
{
    readonly List<VillagerMind> people;
    readonly AgentsQueue line;

    public LineTests()
    {
        Begin("free");
        Live(37);
        Fill("Water Basin Water In", Item.Water);
        people = SceneManager.FindAll<VillagerMind>();
        line = SceneManager.Find<WaterCollector>()!.Queue!;
        foreach (var one in people)
            one.State.SetThirstState(enabled: true, setValue: true, value: 0);
    }

    /// <summary>The first in line is left out, because he walks on when he has drunk.</summary>
    [Fact]
    public void Villagers_who_wait_in_line_stay_where_they_stand_when_others_arrive_or_leave()
    {
        var standing = new Dictionary<VillagerMind, int>();
        int waited = 0;
        for (int frame = 0; frame < 40 * 60; frame++)
        {
            stage.Frames();
            foreach (var one in people)
            {
                int place = line.IndexOf(one.Agent);
                if (place < 1 || standing.TryGetValue(one, out int earlier) && earlier != place)
                    standing.Remove(one);
                else if (standing.ContainsKey(one))
                    Assert.True(MetresFromPlace(one) < 0.25f, $"{one.sceneObject.name} was moved from place {place}");
                else if (MetresFromPlace(one) < 0.1f && standing.TryAdd(one, place))
                    waited++;
            }
        }
        Assert.InRange(waited, 5, 50);
    }

    [Fact]
    public void A_villager_who_was_pushed_out_of_the_line_returns_to_his_place()
    {
        // The line doesn't move up, because the first villager never gets there.
        stage.RunUntil(() => people.Exists(one => line.IndexOf(one.Agent) == 0));
        people.Find(one => line.IndexOf(one.Agent) == 0)!.Get<BehaviourTree>()!.Enabled = false;
        VillagerMind? second = null;
        stage.RunUntil(() => (second = people.Find(one => line.IndexOf(one.Agent) == 1)) is { Agent.HasPath: false }
            && MetresFromPlace(second) < 0.1f, seconds: 40);
        second!.Agent.Move(new Vector3(0, 0, -1));
        Assert.InRange(MetresFromPlace(second), 0.9f, 1.1f);
        stage.RunUntil(() => MetresFromPlace(second) < 0.1f, seconds: 2);
    }

    float MetresFromPlace(VillagerMind one) =>
        Vector3.Distance(line.GetPointInQueue(one.Agent).Position, one.transform.Position);
}
