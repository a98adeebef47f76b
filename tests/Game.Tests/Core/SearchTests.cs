using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Search;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class SearchTests : OnStage
{
    readonly SceneObject seller;

    public SearchTests()
    {
        seller = stage.Add(new SceneObject("Seller"));
        foreach (var (name, x) in new[] { ("Far", 5f), ("Near", -1), ("Middle", 3) })
            stage.Add(new SceneObject(name, at: new Vector3(x, 0, 0)) { new SphereCollider() });
    }

    SearchAndSelectTarget<SphereCollider> Buyer(bool shares) =>
        new(() => SearchFunctions.SearchAllClosestObjects<SphereCollider>(seller), shares);

    [Fact]
    public void Selectors_that_share_their_targets_never_choose_the_same_one()
    {
        ISelectTargetGo[] buyers = [Buyer(true), Buyer(true), Buyer(true), Buyer(true)];
        foreach (var buyer in buyers)
            buyer.Select();
        Assert.Equal(["Near", "Middle", "Far", null], buyers.Select(static buyer => buyer.TargetGO?.name));
        var alone = Buyer(false);
        alone.Select();
        Assert.Equal(("Near", false), (alone.TargetGO!.name, alone.HasAvailableTarget()));
        Assert.Null(alone.GetTarget<BoxCollider>());

        buyers[1].TargetGO!.Destroy();
        stage.Frames();
        Assert.Null(buyers[1].TargetGO);
        buyers[0].TargetGO!.SetActive(false);
        buyers[0].Select();
        Assert.Null(buyers[0].TargetGO);
        buyers[2].Select();
        Assert.Equal("Far", buyers[2].TargetGO!.name);
    }

    [Fact]
    public void A_search_returns_only_objects_that_have_the_wanted_components()
    {
        var both = stage.Add(new SceneObject("Both") { new SphereCollider(), new Camera() });
        SceneObject?[] objects = [both, null, .. SceneManager.Active.Roots];
        Assert.Equal(4, SearchObjectsUtility.SearchScene<SphereCollider>([]).Length);
        Assert.Equal([both.Get<SphereCollider>()!], SearchObjectsUtility.SearchScene<SphereCollider>([typeof(Camera)]));
        Assert.Equal(5, SearchObjectsUtility.GetFilteredComponent<Collider>(objects).Length);
        Assert.Empty(
            SearchObjectsUtility.GetFilteredComponent<Collider>(objects, [typeof(Camera)], [both.Get<Camera>()!]));
    }

    [Theory]
    [InlineData(0, 3, 60, true)]
    [InlineData(0, 0.09f, 60, false)]
    [InlineData(0, 5, 60, false)]
    [InlineData(1.7f, 3, 60, true)]
    [InlineData(1.8f, 3, 60, false)]
    [InlineData(0, -3, 350, false)]
    public void A_figure_sees_only_points_inside_its_field_of_view(float x, float z, float angle, bool isSeen) =>
        Assert.Equal(isSeen,
            AIUtilities.InVision(new Vector3(1, 0, 1), Vector3.UnitZ, new Vector3(1 + x, 7, 1 + z), 5, angle));
}
