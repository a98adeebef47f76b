/*
 * Checks how a UIElement fades in and out as a screen and how UIManager finds such elements by
 * class and name. The first test starts from a hidden panel with game time stopped; the second
 * builds an interface with one hidden and one visible panel and then destroys it.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class ScreenTests : OnStage
{
    class Panel : UIElement;
    sealed class Shop : Panel;

    static SceneObject Holding(string name, UIElement element, bool active = true)
    {
        var one = Ui.Object(name, Anchor.Centre, default, default, element);
        one.SetActive(active);
        return one;
    }

    [Fact]
    public void A_screen_fades_out_during_a_pause_and_can_be_shown_again_before_it_is_gone()
    {
        var panel = new Panel();
        stage.Add(Holding("Panel", panel, active: false));
        int closed = 0;
        panel.onScreenClose += () => closed++;
        GameTime.timeScale = 0;

        panel.Show();
        Assert.Equal(0, panel.canvas.alpha);
        stage.Run(seconds: 0.4);
        Assert.Equal(1, panel.canvas.alpha);

        panel.Hide();
        // A second call while the panel fades must not count as another closing.
        panel.Hide();
        Assert.False(panel.IsShowed || panel.canvas.interactable);
        stage.Run(seconds: 0.1);
        // Showing it 0.1 s into the fade calls the closing off, so onScreenClose stays silent
        // until a fade runs to its end.
        panel.Show();
        Assert.True(panel.IsShowed && panel.canvas.interactable);
        stage.Run(seconds: 0.4);
        Assert.Equal((1, 0), (panel.canvas.alpha, closed));

        panel.Hide();
        stage.Run(seconds: 0.4);
        Assert.Equal((false, 1), (panel.sceneObject.ActiveSelf, closed));
    }

    [Fact]
    public void Screens_are_found_by_class_and_name_even_while_they_are_hidden()
    {
        Assert.Null(UIManager.GetModule<Panel>());
        var shop = new Shop();
        var bag = new Panel();
        var root = stage.Add(
            Ui.OnScreen("Interface", new UIManager(), Holding("Shop", shop, active: false), Holding("Bag", bag)));
        // A search for Panel also accepts the derived Shop, which comes first in the interface.
        // Names must match in case, so "shop" finds nothing.
        Assert.Same(shop, UIManager.GetModule<Panel>());
        Assert.Same(bag, UIManager.GetModule<Panel>("Bag"));
        Assert.Null(UIManager.GetModule<Shop>("shop"));
        Assert.Equal([shop, bag], UIManager.instance!.GetModulesDirect<Panel>());

        // While one manager lives, a second is destroyed within a frame and the first keeps its
        // place.
        var second = stage.Add(Ui.OnScreen("Second", new UIManager()));
        stage.Frames();
        Assert.True(second == null && root != null);
        root.Destroy();
        stage.Frames();
        Assert.Null(UIManager.GetModule<Panel>());
    }
}
