/*
 * Checks the shared UISounds object, which ClickSound reaches when a button is clicked. The
 * constructor puts the first UISounds on a stage with a single click source, leaving its other
 * sounds unset, so one test can hear a click and also count the problems logged for missing
 * sounds. The other test covers a duplicate UISounds and the temporary object that plays a
 * vanishing chest.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Sounds;

public sealed class InterfaceSoundTests : IDisposable
{
    readonly Stage stage = new();
    readonly AudioSource click = new() { clip = AudioClips.Find("ui_click2") };

    public InterfaceSoundTests() =>
        stage.Add(new SceneObject("Sounds") { new UISounds { ClickSound2 = click }, click });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_clicked_button_is_heard_and_missing_sounds_are_logged()
    {
        var button = new Button();
        stage.Add(new SceneObject("Button") { button, new ClickSound() });
        button.Click();
        Assert.True(click.isPlaying);
        Assert.Empty(stage.Problems);
        UISounds.Instance!.PlayClickSound1();
        UISounds.Instance.PlayTabChengeSound();
        Assert.Equal(2, stage.Problems.Count);
        Assert.Contains(": ClickSound1 sound is not assigned to UISounds script.", stage.Problems[0]);
        Assert.Contains(": TabChengeSound is not assigned to UISounds script.", stage.Problems[1]);
    }

    [Fact]
    public void A_second_set_of_interface_sounds_is_switched_off_and_a_vanishing_chest_is_heard()
    {
        var second = stage.Add(new UISounds { GoldChestDisappearSound = AudioClips.Find("gold_gone") });
        Assert.False(second.sceneObject.IsActive);
        UISounds.Instance!.PlayChestDisappearSound(Vector3.One);
        // Without a clip no temporary object is made. The clip is then borrowed from the second
        // set, as Instance still points to the first.
        Assert.Null(SceneManager.Active.FindObject("UISoundsTempAudio"));
        UISounds.Instance.GoldChestDisappearSound = second.GoldChestDisappearSound;
        UISounds.Instance.PlayChestDisappearSound(Vector3.One);
        Assert.True(SceneManager.Active.FindObject("UISoundsTempAudio")!.Get<AudioSource>()!.isPlaying);
        // The temporary object lives as long as its clip; the extra 0.1 seconds lets it be
        // removed.
        stage.Run(second.GoldChestDisappearSound!.Length + 0.1);
        Assert.Null(SceneManager.Active.FindObject("UISoundsTempAudio"));
    }
}
