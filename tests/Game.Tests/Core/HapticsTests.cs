using System;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.DevTools;
using Dunefall.Game.Pulses;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class HapticsTests : IDisposable
{
    readonly Stage stage = new();
    int impulses;

    public HapticsTests()
    {
        Resources.Register("Taptic Config", () => new TapticConfig
        {
            presets = [new() { type = TapticType.DiggingSand, minBPM = 60, maxBPM = 240 }, new() { type = TapticType.PourTree }],
        });
        HapticDevice.Played += _ => impulses++;
    }

    public void Dispose() => stage.Dispose();

    int CountIn(float seconds, Action eachFrame)
    {
        impulses = 0;
        for (int i = 0; i < seconds * 60; i++)
        {
            stage.Frames();
            eachFrame();
        }
        return impulses;
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(0.5f, 16)]
    [InlineData(1, 38)]
    public void Stronger_work_pulses_faster(float strength, int expected)
    {
        var (own, moved) = (new TapticBehaviour(TapticType.DiggingSand), new TapticBehaviour(TapticType.DiggingSand, manualTimer: true));
        Assert.InRange(CountIn(10, () => own.RunTaptic(strength)), expected - 2, expected + 2);
        Assert.InRange(CountIn(10, () => { moved.UpdateTimer(); moved.RunTaptic(strength); }), expected - 2, expected + 2);
    }

    [Fact]
    public void Single_ones_answer_every_request_once_a_frame_and_the_player_may_switch_them_off()
    {
        var click = new TapticBehaviour(TapticType.PourTree, instanceSingle: true);
        var unknown = new TapticBehaviour(TapticType.WeldWireMesh, instanceSingle: true);
        void Request()
        {
            click.RunTaptic();
            click.RunTaptic();
            unknown.RunTaptic();
        }
        Assert.Equal(60, CountIn(1, Request));
        HapticDevice.isEnabled = false;
        Assert.Equal(0, CountIn(1, Request));
    }

    [Fact]
    public void A_developer_tunes_the_pace_by_writing_it()
    {
        var line = new Template("Line", static () => Ui.Object("Line", Anchor.Fill, default, default, new TapticDebugSlot
        {
            nameText = new Label(), minValue = new TextField { label = new Label() }, maxValue = new TextField { label = new Label() },
        }));
        var list = Ui.Object("List", Anchor.Fill);
        var popup = new TapticDebugPopup { slotTemplate = line, content = (RectTransform)list.transform };
        stage.Add(Ui.OnScreen("Screen", Ui.Object("Popup", Anchor.Fill, default, default, popup, list)));
        popup.sceneObject.SetActive(false);
        popup.Show();
        var slot = popup.GetAllInChildren<TapticDebugSlot>()[0];
        Assert.Equal(("DiggingSand", "60", "240"), (slot.TypeName, slot.minValue.text, slot.maxValue.text));
        (slot.minValue.text, slot.maxValue.text) = ("fast", "300");
        popup.Save();
        var config = TapticConfig.GetInstance();
        Assert.Equal((60, 300), (config.GetMinBPM(TapticType.DiggingSand), config.GetMaxBPM(TapticType.DiggingSand)));
        Assert.Contains("Ошибка форматирования min ", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_tuned_pace_counts_at_once()
    {
        var digging = new TapticBehaviour(TapticType.DiggingSand);
        TapticConfig.GetInstance().SetPresets([new() { type = TapticType.DiggingSand, minBPM = 600, maxBPM = 600 }, new() { type = TapticType.PourFire }]);
        Assert.InRange(CountIn(6, () => digging.RunTaptic()), 44, 61);
    }
}
