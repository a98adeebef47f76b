using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Dunefall.Testing;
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
    public void A_button_clicks_and_what_has_no_sound_is_told()
    {
        var button = new Button();
        stage.Add(new SceneObject("Button") { button, new ClickSound() });
        button.Click();
        Assert.True(click.isPlaying);
        Assert.Empty(stage.Problems);
        UISounds.Instance!.PlayClickSound1();
        UISounds.Instance.PlayTabChengeSound();
        Assert.Equal(2, stage.Problems.Count);
        Assert.EndsWith(": ClickSound1 sound is not assigned to UISounds script.", stage.Problems[0]);
        Assert.EndsWith(": TabChengeSound is not assigned to UISounds script.", stage.Problems[1]);
    }

    [Fact]
    public void A_second_bank_is_put_away_and_a_chest_vanishes_with_a_sound_of_its_own()
    {
        var second = stage.Add(new UISounds { GoldChestDisappearSound = AudioClips.Find("gold_gone") });
        Assert.False(second.sceneObject.IsActive);
        UISounds.Instance!.PlayChestDisappearSound(Vector3.One);
        Assert.Null(SceneManager.Active.FindObject("UISoundsTempAudio"));
        UISounds.Instance.GoldChestDisappearSound = second.GoldChestDisappearSound;
        UISounds.Instance.PlayChestDisappearSound(Vector3.One);
        Assert.True(SceneManager.Active.FindObject("UISoundsTempAudio")!.Get<AudioSource>()!.isPlaying);
        stage.Run(second.GoldChestDisappearSound!.Length + 0.1);
        Assert.Null(SceneManager.Active.FindObject("UISoundsTempAudio"));
    }
}
