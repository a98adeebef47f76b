using System.Linq;
using System.Reflection;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Spare.Core.Collections;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class DataContainerTests : OnStage
{
    class Need : IData, IDataSaveEvent
    {
        public int value;
        public string wanted = "";

        public void OnSave() => value++;
        public void OnLoad(IData? configured) => wanted = (configured as Need)?.wanted ?? "nothing";
    }

    sealed class Hunger : Need;
    sealed class Thirst : Need;
    sealed class Sleep : Need;

    DataContainer Start(params IData[] data)
    {
        var container = new DataContainer
        {
            saveData = true, externalSave = true, externalKey = "needs",
            internalData = [.. data], namesInOrder = ["Hunger", "Thirst"],
        };
        new SavedGame(folder, () => [new SceneObject("Villager") { container }]).Start();
        return container;
    }

    static string Told(DataContainer container) =>
        string.Join(' ',
            new Need?[]
            {
                container.Find<Hunger>(_ => true), container.Find<Thirst>(_ => true), container.Find<Sleep>(_ => true)
            }
            .OfType<Need>().Select(need => $"{need.GetType().Name}:{need.value}{need.wanted}"));

    [Fact]
    public void Saved_data_is_found_by_its_name_even_if_the_order_changes()
    {
        var needs = Start(new Hunger { value = 10, wanted = "soup" }, new Thirst { value = 20, wanted = "water" });
        Assert.True(needs.TryGetValue(out Hunger? hunger));
        hunger.value = 50;
        needs.Ensure<Sleep>().value = 70;
        User.GetData().SaveData();

        Assert.Equal("Hunger:51bread Thirst:21water",
            Told(Start(new Hunger { wanted = "bread" }, new Thirst { wanted = "water" })));
        Assert.Equal("Hunger:51b Thirst:21a", Told(Start(new Thirst { wanted = "a" }, new Hunger { wanted = "b" })));
        Assert.Equal("Hunger:51 Thirst:21 Sleep:71", Told(Start(new Sleep(), new Hunger(), new Thirst())));
        Assert.Empty(stage.Problems);
    }

    /// <summary>All classes whose data a container may have to save. Shared data is saved by whom it belongs
    /// to.</summary>
    public static TheoryData<Type> Kinds =>
        [.. typeof(IData).Assembly.GetTypes().Where(static type => type.IsClass
            && type.IsAssignableTo(typeof(IData)) && !type.IsAssignableTo(typeof(ISharedData)))];

    [Theory, MemberData(nameof(Kinds))]
    public void Every_kind_of_data_comes_back_from_the_save_as_it_was(Type kind)
    {
        var numbers = kind.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(static field => field.FieldType == typeof(float)).ToList();
        IData Make() => (IData)Activator.CreateInstance(kind)!;
        var before = Make();
        for (int i = 0; i < numbers.Count; i++)
            numbers[i].SetValue(before, 0.25f + i);
        Start(before);
        User.GetData().SaveData();
        var after = Start(Make()).Find<IData>(static _ => true);
        Assert.Equal(numbers.Select(field => field.GetValue(before)), numbers.Select(field => field.GetValue(after)));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_collection_of_mixed_values_comes_back_from_the_save_with_their_types()
    {
        Start(new ValueCollection
        {
            { "loops", 5 }, { "speed", 2.5f }, { "title", "Dig" }, { "isOpen", true },
            { "place", new Vector3(1, 2, 3) }, { "corner", new Vector2(4, 5) }, { "turn", Quaternion.Identity },
            { "view", new CameraTransformFollowerPresetData { fov = 50 } },
        });
        User.GetData().SaveData();
        Assert.True(Start(new ValueCollection()).TryGetValue(out ValueCollection? values));
        Assert.Equal((8, 5, 2.5f, "Dig", true),
            (values.Count, values.Get<int>(), values.Get<float>("speed"), values.Get<string>(), values.Get<bool>()));
        Assert.Equal((new Vector3(1, 2, 3), new Vector2(4, 5), Quaternion.Identity),
            (values.Get<Vector3>(), values.Get<Vector2>(), values.Get<Quaternion>()));
        Assert.Equal(50, values.Get<CameraTransformFollowerPresetData>("view")?.fov);
    }

    /// <summary>Earlier versions of the game saved the data without names.</summary>
    [Fact]
    public void Data_saved_without_names_is_assigned_by_its_order()
    {
        new SavedGame(folder, () => []).Start();
        SaveService.SetExternalSaveData("needs", """{"Jsons":["{\"value\":1}","{\"value\":2}","{\"value\":3}"]}""");
        User.GetData().SaveData();
        Assert.Equal("Hunger:1 Thirst:2 Sleep:0", Told(Start(new Sleep(), new Thirst(), new Hunger())));
        User.GetData().SaveData();
        Assert.Equal("Hunger:2 Thirst:3 Sleep:1", Told(Start(new Thirst(), new Sleep(), new Hunger())));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Containers_with_the_same_configuration_share_its_data()
    {
        var water = new DataConfiguration { serializedData = [new Thirst { value = 3 }] };
        var basin = new DataContainer { externalData = [water] };
        var hud = new DataContainer { externalData = [water] };
        stage.Add(basin);
        stage.Add(hud);
        var linked = new Thirst();
        Assert.True(hud.TryLinkData(ref linked));
        basin.Ensure<Thirst>().value = 9;
        Assert.Equal(9, linked.value);
        Assert.False(hud.TryGetValue(out Need? _));
        Assert.Same(linked, hud.Find<Need>(need => need.value == 9));
        Assert.Null(hud.Save());
        Assert.Same(hud, hud.sceneObject.GetDataContainer());
    }

    [Fact]
    public void Signals_and_events_reach_all_who_are_subscribed_at_that_moment()
    {
        var bus = stage.Add(new EventBus());
        string heard = "";
        void Once()
        {
            heard += "once ";
            bus.SignalUnsubscribe("drop", Once);
        }

        bus.SignalInvoke("drop");
        bus.SignalSubscribe("drop", Once);
        bus.SignalSubscribe("drop", () => heard += "always ");
        bus.SignalInvoke("drop");
        bus.SignalInvoke("drop");
        bus.EventSubscribe<Need>(need => heard += "need ");
        bus.EventInvoke(new Hunger());
        bus.EventInvoke<Need>(new Hunger());
        Assert.Equal("once always always need ", heard);
    }
}
