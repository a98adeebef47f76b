/*
 * Tests which sounds CharacterMovements plays for the hero and NPCMovements for villagers,
 * depending on animator parameters, the playing clip, the view and the distance to the listener.
 * The tests put an animator and a sound component on one scene object, set move_z or tool_id, and
 * then either let the animation trigger sounds or call the Play methods directly. The outcome is
 * read from the AudioSource components on that object. The camera added by the constructor decides
 * who is in view.
 */
using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Sounds;
using Xunit;

namespace Dunefall.Game.Tests.Sounds;

public sealed class CharacterSoundTests : OnStage
{
    /// <summary>
    /// The walk state plays the clip of the same name, from which the hero's steps are heard;
    /// move_z carries the pace and tool_id the tool in hand.
    /// </summary>
    readonly Animator animator = new()
    {
        controller = new AnimatorController("people_clips")
        {
            parameters = [AnimatorParameter.Float("move_z"), AnimatorParameter.Int("tool_id")],
            layers = [new AnimatorLayer("Body") { states = [new AnimatorState("walk", "walk")] }],
        },
    };

    /// <summary>
    /// Standing at z -5, the camera sees a character at the origin, while one at z -20 is behind
    /// it.
    /// </summary>
    public CharacterSoundTests() =>
        stage.Add(new SceneObject("World Camera", at: new Vector3(0, 1, -5)) { new Camera() });

    /// <summary>
    /// Counts only sources that are playing now; idle ones stay on the object and are counted
    /// separately.
    /// </summary>
    int CountSources => animator.sceneObject.Components.OfType<AudioSource>().Count(s => s.isPlaying);

    [Fact]
    public void Steps_are_heard_from_the_walking_clip_only_while_the_hero_moves()
    {
        var sounds = new CharacterMovements
        {
            FootstepWalkClips = AudioClips.FindAll("step_stone"),
            ClothesClips = AudioClips.FindAll("cloth"), CookingClips = [AudioClips.Find("cooking_1")],
        };
        stage.Add(new SceneObject("Hero") { animator, sounds });
        stage.Run(0.5);
        Assert.Equal(0, CountSources);
        sounds.PlayCooking();
        Assert.Equal(1, CountSources);
        animator.SetFloat("move_z", 0.4f);
        // Steps are short and overlap, so the peak over 60 frames is taken instead of a single
        // reading, which could fall between two steps.
        int most = 0;
        for (int i = 0; i < 60; i++)
        {
            stage.Frames();
            most = Math.Max(most, CountSources);
        }
        Assert.InRange(most, 1, 4);
        animator.SetFloat("move_z", 0);
        stage.Run(1.5);
        Assert.Equal(0, CountSources);
        // All is silent by now, yet the sources remain. At most five after many steps shows that
        // they are reused and not added for each sound.
        Assert.InRange(animator.sceneObject.Components.OfType<AudioSource>().Count(), 2, 5);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void Only_the_golden_axe_has_a_swing_of_its_own(int tool, int heard)
    {
        var sounds = new CharacterMovements
        {
            GoldenAxeWhooshClips = AudioClips.FindAll("swing_super"), goldenAxe = 2
        };
        stage.Add(new SceneObject("Hero") { animator, sounds });
        stage.Frames();
        animator.SetInt("tool_id", tool);
        sounds.PlayWoodHit();
        Assert.Equal(heard, CountSources);
    }

    /// <summary>
    /// Both the walk and the run step are requested at each pace, so the pace alone decides: too
    /// slow at 0.05, heard at 0.3 and 0.8, and neither at 0.505, which lies between walking and
    /// running.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 0)]
    [InlineData(0.3f, 1)]
    [InlineData(0.505f, 0)]
    [InlineData(0.8f, 1)]
    public void The_steps_of_a_villager_match_his_pace_and_are_heard_only_while_he_is_in_view(float pace, int heard)
    {
        var source = new AudioSource();
        var sounds = new NPCMovements
        {
            footstepClips = AudioClips.FindAll("step_stone"), sleepClips = [AudioClips.Find("whistle_1")],
        };
        var villager = stage.Add(new SceneObject("Villager") { animator, source, sounds });
        // A frozen animation triggers no steps of its own, so anything heard comes from the calls
        // below.
        animator.speed = 0;
        animator.SetFloat("move_z", pace);
        stage.Run(0.2);
        sounds.PlayFootstepWalk();
        sounds.PlayFootstepRun();
        Assert.Equal(heard == 1, source.isPlaying);

        villager.transform.Position = new Vector3(0, 0, -20);
        // Gives the last step time to end and the villager time to be noticed as out of view
        // before new sounds are asked for.
        stage.Run(1);
        sounds.PlayFootstepWalk();
        sounds.PlaySleep();
        Assert.False(source.isPlaying);
    }

    [Theory]
    [InlineData("work", nameof(NPCMovements.hammerWorkClips))]
    [InlineData("repair", nameof(NPCMovements.wrenchWorkClips))]
    [InlineData("sweep", nameof(NPCMovements.broomWorkClips))]
    [InlineData("saw", nameof(NPCMovements.sawWorkClips))]
    [InlineData("pump", nameof(NPCMovements.pumpWorkClips))]
    [InlineData("sharpen", nameof(NPCMovements.sharpingClips))]
    [InlineData("stir", nameof(NPCMovements.cookingClips))]
    [InlineData("eat_bowl", nameof(NPCMovements.eatClips))]
    [InlineData("talk", nameof(NPCMovements.talkClips))]
    [InlineData("gossip", nameof(NPCMovements.talkClips))]
    [InlineData("whistle", nameof(NPCMovements.whistleClips))]
    public void Each_activity_of_a_villager_has_its_own_sound(string clip, string sounds)
    {
        var source = new AudioSource();
        var villager = new NPCMovements();
        // Fills just the one field that the case names. If the activity looked in another field it
        // would find no clips from this test, and the wait below would end in silence. The clip
        // itself does not matter.
        typeof(NPCMovements).GetField(sounds)!.SetValue(villager, AudioClips.FindAll("voice_bram_talk"));
        var worker = new Animator
        {
            controller = new AnimatorController("people_clips")
            {
                layers = [new AnimatorLayer("Body") { states = [new AnimatorState(clip, clip)] }]
            },
        };
        stage.Add(new SceneObject("Villager") { worker, source, villager });
        stage.Frames();
        Assert.False(source.isPlaying);
        // The sound comes from a moment within the clip and not from its start, so it may take up
        // to 60 frames; the loop ends as soon as it is heard.
        for (int i = 0; i < 60 && !source.isPlaying; i++)
            stage.Frames();
        Assert.True(source.isPlaying);
    }

    [Fact]
    public void In_a_crowd_only_the_three_nearest_villagers_are_heard_walking()
    {
        stage.Add(new SceneObject("Hero") { new AudioListener() });
        AudioSource[] sources = [new(), new(), new(), new(), new()];
        for (int i = 0; i < sources.Length; i++)
        {
            var walker = new Animator { controller = animator.controller, speed = 0 };
            walker.SetFloat("move_z", 0.8f);
            // The villagers stand at z 5, 4, 3, 2 and 1, with the listener at 0, so the last three
            // in the array are the nearest.
            stage.Add(new SceneObject("Villager", at: new Vector3(0, 0, 5 - i))
            {
                walker,
                sources[i],
                new NPCMovements { footstepClips = AudioClips.FindAll("step_stone") },
            });
        }
        stage.Run(0.2);
        // The farthest are asked first. If the places went to whoever came first, the wrong three
        // would be heard.
        foreach (var source in sources)
            source.Get<NPCMovements>()!.PlayFootstepRun();
        Assert.Equal([false, false, true, true, true], sources.Select(static source => source.isPlaying));
    }
}
