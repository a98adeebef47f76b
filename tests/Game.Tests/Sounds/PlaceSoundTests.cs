/*
 * Tests the sounds that belong to a place: LocationMusic picks, fades, repeats and rests tunes,
 * while GreenAmbience and ScatteredSounds follow how green the land is around the listener. The
 * music tests register empty scenes, load one and run the stage through fades and pauses, counting
 * starts with onMusicStarted. The ambience test moves the hero towards a GreenRing and compares
 * volumes and occasional sounds at each stop.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Sounds;

public sealed class PlaceSoundTests : OnStage
{
    [Fact]
    public void Each_place_has_its_own_music_which_goes_on_while_the_map_is_open()
    {
        string[] names = [SceneNames.Home, SceneNames.Farm, SceneNames.Map, "Cellar"];
        SceneManager.Register([.. names.Select(static name => new SceneBlueprint(name, static () => []))]);
        var music = new LocationMusic
        {
            defaultMusicClip = AudioClips.Find("music_home_0"),
            farmMusicClip = AudioClips.Find("music_ranch"), fadeTime = 2
        };
        int begun = 0;
        music.onMusicStarted += () => begun++;
        stage.Add(new SceneObject("Music") { new AudioManager(), music });

        // Loads a place and looks at the music twice: one second in, when a two-second fade-in
        // stands at 0.5, and after 2.1 seconds, when it must be full. The counter is reset first,
        // so beginnings covers this change of scene alone.
        void Go(string place, string clip, float volume, int beginnings)
        {
            begun = 0;
            SceneManager.Load(place);
            stage.Run(1);
            Assert.Equal((clip, beginnings, true), (music.musicSource.clip!.name, begun, music.musicSource.isPlaying));
            Assert.Equal(volume, music.musicSource.volume, 0.02f);
            stage.Run(1.1);
            Assert.Equal(1, music.musicSource.volume);
        }
        stage.Frames();
        Go(SceneNames.Home, "music_home_0", 0.5f, 1);
        Go(SceneNames.Farm, "music_ranch", 0.5f, 1);
        // The map keeps the farm's tune running, so nothing begins and the volume is already 1.
        Go(SceneNames.Map, "music_ranch", 1, 0);
        // The cellar has no tune of its own and keeps the last one, but as a place other than the
        // map it starts it again with a fade.
        Go("Cellar", "music_ranch", 0.5f, 1);
    }

    [Fact]
    public void A_tune_is_played_twice_before_the_music_rests_and_another_one_follows()
    {
        SceneManager.Register(new SceneBlueprint(SceneNames.Home, static () => []));
        SceneManager.Load(SceneNames.Home);
        stage.Frames();
        AudioClip first = AudioClips.Find("jingle_open");
        AudioClip second = AudioClips.Find("jingle_quest");
        var music = stage.Add(new LocationMusic { defaultMusicClip = first, secondMusicClip = second });
        foreach (var tune in new[] { first, second, first })
        {
            // The tunes alternate, and a rest lies between them, so up to 61 seconds are allowed
            // for the next one to begin.
            stage.RunUntil(() => music.musicSource.isPlaying, 61);
            Assert.Same(tune, music.musicSource.clip);
            // Half a second before the end of the second round the tune is fading out but not yet
            // silent. A tune played just once would have stopped long before.
            stage.Run(2 * tune.Length - 0.5);
            Assert.InRange(music.musicSource.volume, 0.05f, 0.2f);
            // Ends 39 seconds after the tune, still within the rest.
            stage.Run(39.5);
            Assert.False(music.musicSource.isPlaying);
        }
    }

    [Fact]
    public void Music_pauses_for_a_fanfare_and_begins_again_with_its_first_bar()
    {
        SceneManager.Register(new SceneBlueprint(SceneNames.Home, static () => []));
        SceneManager.Load(SceneNames.Home);
        stage.Frames();
        var music = stage.Add(new LocationMusic
        {
            defaultMusicClip = AudioClips.Find("music_home_0"), secondMusicClip = AudioClips.Find("music_shade_0")
        });
        int begun = 0;
        music.onMusicStarted += () => begun++;
        stage.Run(10);
        // Asks for eight seconds of silence: the music is off after two seconds and back at full
        // volume after nine and a half. It is the same tune again, not the second one, and it
        // counts as a new start.
        music.MakeRoom(8);
        stage.Run(2);
        Assert.Equal((1, false), (begun, music.musicSource.isPlaying));
        stage.Run(7.5);
        Assert.Equal((2, true, "music_home_0", 1),
            (begun, music.musicSource.isPlaying, music.musicSource.clip!.name, music.musicSource.volume));
    }

    [Fact]
    public void Leaves_and_birds_replace_the_wind_where_the_land_is_green()
    {
        var hero = stage.Add(new SceneObject("Hero") { new AudioListener() });
        // The tree is at x 40 with an inner radius of 20. The hero at 0 is on dry land, at 18 he
        // is 22 away, just outside the inner radius, and at 38 he is well inside.
        stage.Add(new SceneObject("Tree", at: new Vector3(40, 0, 0)) { new GreenRing { innerRadius = 20 } });
        LocationAmbient dry = new() { ambientClip = AudioClips.Find("amb_dry") };
        LocationAmbient green = new() { ambientClip = AudioClips.Find("amb_green") };
        stage.Add(new SceneObject("Wind") { dry });
        stage.Add(new SceneObject("Leaves") { green, new GreenAmbience { dry = dry, green = green } });
        AudioSource bird = new();
        AudioSource tin = new();
        stage.Add(new SceneObject("Bird")
        {
            bird,
            new ScatteredSounds
            {
                source = bird, clips = AudioClips.FindAll("bird"), minPause = 4,
                maxPause = 4, around = 3, land = ScatteredSounds.Land.Green,
            },
        });
        stage.Add(new SceneObject("Tin")
        {
            tin,
            new ScatteredSounds
            {
                source = tin, clips = AudioClips.FindAll("tin"), minPause = 4,
                maxPause = 4, around = 3, land = ScatteredSounds.Land.Dry
            },
        });

        (bool bird, bool tin) Listen()
        {
            var heard = (bird: false, tin: false);
            // The 600 frames must outlast the four-second pause, or a sound that is due could be
            // missed. Each flag stays true once its source has been heard.
            for (int i = 0; i < 600; i++)
            {
                stage.Frames();
                heard = (heard.bird | bird.isPlaying, heard.tin | tin.isPlaying);
            }
            return heard;
        }
        Assert.Equal((false, true), Listen());
        Assert.Equal((1, 0), (dry.ambientSource!.volume, green.ambientSource!.volume));
        hero.transform.Position = new Vector3(18, 0, 0);
        stage.Frames(2);
        // The two volumes are blended so that their squares add up to 1, which keeps the loudness
        // even: 0.6 for green goes with 0.8 for dry. A plain linear blend would fail here.
        Assert.Equal(1, dry.ambientSource.volume * dry.ambientSource.volume + green.ambientSource.volume
            * green.ambientSource.volume, 0.001f);
        Assert.InRange(green.ambientSource.volume, 0.5f, 0.9f);
        hero.transform.Position = new Vector3(38, 0, 0);
        // Lets a tin sound begun before the move end, since Listen would otherwise count it on
        // green land.
        stage.Run(2);
        Assert.Equal((true, false), Listen());
        Assert.Equal((0, 1), (dry.ambientSource.volume, green.ambientSource.volume));
    }
}
