using Dunefall.Engine.Assets;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.DevTools;
using Dunefall.Game.Pulses;
using Xunit;

namespace Dunefall.Game.Tests.Pulses;

public sealed class HapticsTests : OnStage
{
    int impulses;

    public HapticsTests()
    {
        Resources.Register("Pulse Config", () => new PulseConfig
        {
            presets = [new() { type = PulseType.DiggingSand, minBPM = 60, maxBPM = 240 },
                new() { type = PulseType.PourTree }],
        });
        HapticDevice.Played += _ => impulses++;
    }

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
    public void Stronger_work_makes_the_device_vibrate_faster(float strength, int expected)
    {
        var own = new PulseBehaviour(PulseType.DiggingSand);
        var moved = new PulseBehaviour(PulseType.DiggingSand, manualTimer: true);
        Assert.InRange(CountIn(10, () => own.RunPulse(strength)), expected - 2, expected + 2);
        Assert.InRange(CountIn(10, () => { moved.UpdateTimer(); moved.RunPulse(strength); }), expected - 2,
            expected + 2);
    }

    [Fact]
    public void Single_impulses_come_once_in_each_frame_and_can_be_switched_off()
    {
        var click = new PulseBehaviour(PulseType.PourTree, instanceSingle: true);
        var unknown = new PulseBehaviour(PulseType.WeldWireMesh, instanceSingle: true);
        void Request()
        {
            click.RunPulse();
            click.RunPulse();
            unknown.RunPulse();
        }
        Assert.Equal(60, CountIn(1, Request));
        HapticDevice.isEnabled = false;
        Assert.Equal(0, CountIn(1, Request));
    }

    [Fact]
    public void A_developer_can_type_in_a_new_pace()
    {
        var line = new Template("Line", static () => Ui.Object("Line", Anchor.Fill, default, default, new PulseDebugSlot
        {
            nameText = new Label(), minValue = new TextField { label = new Label() },
            maxValue = new TextField { label = new Label() },
        }));
        var list = Ui.Object("List", Anchor.Fill);
        var popup = new PulseDebugPopup { slotTemplate = line, content = (RectTransform)list.transform };
        stage.Add(Ui.OnScreen("Screen", Ui.Object("Popup", Anchor.Fill, default, default, popup, list)));
        popup.sceneObject.SetActive(false);
        popup.Show();
        var slot = popup.GetAllInChildren<PulseDebugSlot>()[0];
        Assert.Equal(("DiggingSand", "60", "240"), (slot.TypeName, slot.minValue.text, slot.maxValue.text));
        slot.minValue.text = "fast";
        slot.maxValue.text = "300";
        popup.Save();
        var config = PulseConfig.GetInstance();
        Assert.Equal((60, 300), (config.GetMinBPM(PulseType.DiggingSand), config.GetMaxBPM(PulseType.DiggingSand)));
        Assert.Contains("Can't be read: min ", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_tuned_pace_takes_effect_at_once()
    {
        var digging = new PulseBehaviour(PulseType.DiggingSand);
        PulseConfig.GetInstance().SetPresets(
            [new() { type = PulseType.DiggingSand, minBPM = 600, maxBPM = 600 }, new() { type = PulseType.PourFire }]);
        Assert.InRange(CountIn(6, () => digging.RunPulse()), 44, 61);
    }
}
