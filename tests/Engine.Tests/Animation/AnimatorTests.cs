using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Models;
using Xunit;

namespace Dunefall.Engine.Tests.Animation;

public sealed class AnimatorTests : OnStage
{
    readonly Animator hero;
    readonly List<string> heard = [];

    public AnimatorTests()
    {
        hero = stage.Add(new Animator { controller = Digger() }, "Hero");
        hero.ClipEvent += heard.Add;
    }

    public override void Dispose()
    {
        Assert.Empty(stage.Problems);
        base.Dispose();
    }

    static AnimatorController Digger() => new("people_clips")
    {
        parameters =
        [
            AnimatorParameter.Float("move_z"),
            AnimatorParameter.Bool("extract"),
            AnimatorParameter.Int("tool_id"),
            AnimatorParameter.Trigger("cheer"),
            AnimatorParameter.Bool("vacuum"),
        ],
        layers =
        [
            new("Body")
            {
                states =
                [
                    new("Movement", Motion.Gait("move_z", fullSpeed: 1, "idle", "walk", "run"))
                    {
                        transitions = [new("Extract", When.True("extract")),
                            new("Cheer", When.Triggered("cheer"), When.Equal("tool_id", 2))],
                    },
                    new("Extract", "mine") { tag = "work", transitions = [new("Movement", When.False("extract"))] },
                    new("Extract Tool Stop", "mine_stop_long") { transitions = [new("Movement")] },
                    new("Cheer", "cheer") { transitions = [new("Movement") { exitTime = 2 }] },
                ],
            },
            new("Arms", from: "spine")
            {
                states =
                [
                    new("none") { transitions = [new("Vacuum", When.True("vacuum"))] },
                    new("Vacuum", "vacuum") { transitions = [new("none", When.False("vacuum"))] },
                ],
            },
        ],
    };

    static AnimationClip Clip(string name) => Model.Find("people_clips").Clips[name];

    [Fact]
    public void A_looping_clip_raises_its_event_once_a_cycle_but_not_while_it_fades_out()
    {
        hero.SetBool("extract", true);
        stage.Run(Clip("mine").Length * 5);
        Assert.Equal(5, heard.Count(e => e == "OnExtraction"));
        Assert.Equal(("Extract", "work", "mine"), (hero.Current().Name, hero.Current().Tag, hero.CurrentClip()));
        Assert.InRange(hero.Current().NormalisedTime, 4.9f, 5.1f);

        stage.RunUntil(() => hero.Current().NormalisedTime % 1 > 0.4f);
        heard.Clear();
        hero.CrossFade("Movement", 0.5f);
        stage.Run(0.4);
        Assert.True(hero.IsInTransition());
        Assert.Equal(("Extract", "Movement"), (hero.Current().Name, hero.Next().Name));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_state_without_conditions_plays_once_and_leads_to_the_next_one()
    {
        var strikes = 0;
        hero.On("OnExtraction", () => strikes++);
        hero.CrossFade("Extract Tool Stop", 0.2f);
        stage.Run(Clip("mine_stop_long").Length + 0.3);
        Assert.Equal(1, strikes);
        Assert.Equal(("Movement", false), (hero.Current().Name, hero.IsInTransition()));
    }

    /// <summary>In the frame in which the game asks for a state, parameters may still tell what the figure did
    /// before.</summary>
    [Theory]
    [InlineData(60), InlineData(12), InlineData(10)]
    public void A_figure_does_not_leave_a_state_in_the_frame_in_which_it_fades_in(int framesPerSecond)
    {
        stage.Clock.framesPerSecond = framesPerSecond;
        stage.Frames();
        hero.CrossFade("Extract", 0.05f);
        stage.Frames();
        Assert.Equal("mine", hero.CurrentClip());
    }

    [Fact]
    public void A_trigger_waits_for_the_other_conditions_and_works_only_once()
    {
        hero.SetTrigger("cheer");
        stage.Run(1);
        Assert.Equal("Movement", hero.Current().Name);
        hero.SetInt("tool_id", 2);
        stage.Run(0.2);
        Assert.Equal("Cheer", hero.Current().Name);
        stage.Run(Clip("cheer").Length * 2 - 0.25);
        Assert.Equal(("Cheer", false), (hero.Current().Name, hero.IsInTransition()));
        stage.Run(1);
        Assert.Equal(("Movement", false), (hero.Current().Name, hero.IsInTransition()));
    }

    [Fact]
    public void A_hand_never_jumps_when_states_change_in_the_middle_of_a_fade()
    {
        hero.SetFloat("move_z", 4);
        string[] states = ["Extract", "Cheer", "Movement", "Extract", "Movement"];
        var before = HandPlace();
        for (int frame = 0; frame < 200; frame++)
        {
            if (frame % 5 == 0 && frame % 40 < 25)
                hero.CrossFade(states[frame / 5 % states.Length], 0.15f);
            hero.SetBool("vacuum", frame % 60 < 30);
            stage.Frames();
            var now = HandPlace();
            Assert.True(Vector3.Distance(before, now) < 0.3f, $"{Vector3.Distance(before, now)} m in frame {frame}");
            before = now;
        }

        Vector3 HandPlace() => hero.BoneMatrix("hand_l").Translation;
    }

    [Theory]
    [InlineData(0.8f)]
    [InlineData(1.57f)]
    [InlineData(2.9f)]
    [InlineData(4.3f)]
    public void Feet_do_not_slide_at_any_speed(float speed)
    {
        hero.transform.LocalScale = new Vector3(1.15f);
        hero.SetFloat("move_z", speed);
        stage.Run(1);
        float slid = 0;
        float worst = 0;
        Vector3? before = null;
        for (int frame = 0; frame < 240; frame++)
        {
            hero.transform.Position += new Vector3(0, 0, speed / 60);
            stage.Frames();
            var heel = SolePlace(-0.07f);
            var toe = SolePlace(0.13f);
            var lower = heel.Y < toe.Y ? heel : toe;
            slid = before is { } old && lower.Y < 0.02f && MathF.Abs(old.Z - lower.Z) < 0.1f
                ? slid + lower.Z - old.Z
                : 0;
            worst = MathF.Max(worst, MathF.Abs(slid));
            before = lower;
        }
        Assert.InRange(worst, 0, 0.12f);

        Vector3 SolePlace(float z) => Vector3.Transform(new Vector3(0, -0.14f, z), hero.BoneMatrix("foot_l"));
    }

    [Fact]
    public void The_arms_aim_the_vacuum_while_the_legs_run()
    {
        hero.SetFloat("move_z", 4);
        stage.Run(1);
        var skeleton = hero.Skeleton;
        hero.SetBool("vacuum", true);
        stage.Run(1);
        Assert.Equal(("Movement", "Vacuum", "vacuum"),
            (hero.Current().Name, hero.Current(1).Name, hero.CurrentClip(1)));

        var alone = stage.Add(new Animator { controller = Digger() }, "Other");
        alone.SetFloat("move_z", 4);
        alone.Play("Movement", startSeconds: hero.Current().NormalisedTime * hero.Current().Length);
        var vacuum = new BonePose[skeleton.Count];
        Clip("vacuum").Sample(hero.Current(1).NormalisedTime, vacuum);

        AssertClose(alone.Pose.Bones[skeleton.Find("shin_l")].Rotation,
            hero.Pose.Bones[skeleton.Find("shin_l")].Rotation);
        AssertClose(vacuum[skeleton.Find("forearm_r")].Rotation, hero.Pose.Bones[skeleton.Find("forearm_r")].Rotation);
        AssertClose(
            vacuum[skeleton.Find("hips")].Rotation * vacuum[skeleton.Find("spine")].Rotation,
            hero.Pose.Bones[skeleton.Find("hips")].Rotation * hero.Pose.Bones[skeleton.Find("spine")].Rotation);

        static void AssertClose(Quaternion a, Quaternion b) =>
            Assert.InRange(MathF.Abs(Quaternion.Dot(a, b)), 0.9999f, 1.0001f);
    }

    [Fact]
    public void A_clip_replaces_the_states_until_it_is_stopped()
    {
        hero.SetBool("extract", true);
        stage.Run(0.1);
        var drink = hero.PlayClip(Clip("drink"));
        stage.Run(Clip("drink").Length - 0.1);
        Assert.True(drink.IsPlaying);
        Assert.InRange(drink.Time, Clip("drink").Length - 0.15f, Clip("drink").Length);
        Assert.Equal(["PlayDrink"], heard);
        drink.Stop();
        Assert.False(drink.IsPlaying);
        stage.Run(0.8);
        Assert.Contains("OnExtraction", heard);
    }

    sealed class Witness(List<string> calls) : StateBehaviour
    {
        int updates;

        public override void OnEnter(Animator animator, StateInfo state) => calls.Add("enter " + state.Name);
        public override void OnUpdate(Animator animator, StateInfo state) => updates++;
        public override void OnExit(Animator animator, StateInfo state) =>
            calls.Add($"exit {state.Name} after {updates}");
    }

    [Fact]
    public void Figures_that_share_a_controller_have_state_behaviours_of_their_own()
    {
        var calls = new List<string>();
        var controller = new AnimatorController("people_clips")
        {
            layers = [new("Body")
            {
                states = [new("idle", "idle"), new("wave", "wave") { behaviours = [new Witness(calls)] }]
            }],
        };
        foreach (float seconds in new[] { 0.5f, 0.2f })
        {
            var one = stage.Add(new Animator { controller = controller });
            one.CrossFade("wave", 0.1f);
            stage.Run(seconds);
            one.Play("idle");
            one.Enabled = false;
        }
        Assert.Equal(["enter wave", "exit wave after 30", "enter wave", "exit wave after 12"], calls);
    }

    [Fact]
    public void A_new_controller_keeps_the_values_of_parameters_with_the_same_name_and_type()
    {
        hero.SetFloat("move_z", 3);
        hero.SetBool("extract", true);
        hero.controller = new("people_clips")
        {
            parameters = [AnimatorParameter.Int("extract", 7), AnimatorParameter.Float("move_z")],
            layers = [new("Body") { states = [new("Ride", "ride")] }],
        };
        stage.Frames();
        Assert.Equal((3f, 7, "Ride"), (hero.GetFloat("move_z"), hero.GetInt("extract"), hero.Current().Name));
    }

    [Fact]
    public void A_tool_stays_in_the_hand()
    {
        var tool = new SceneObject("Pickaxe") { new BoneFollower { bone = "tool_r" } };
        tool.transform.SetParent(hero.transform, keepWorldPose: false);
        hero.transform.Position = new Vector3(5, 0, 2);
        hero.transform.EulerAngles = new Vector3(0, 90, 0);
        stage.Run(0.5);
        var hand = hero.BoneMatrix("tool_r");
        Assert.True(Vector3.Distance(hand.Translation, tool.transform.Position) < 1e-4f);
        Assert.True(Vector3.Dot(Vector3.TransformNormal(Vector3.UnitZ, hand), tool.transform.Forward) > 0.9f);
        Assert.True(tool.transform.Position.Z < 1.9f,
            "the right hand of a figure that looks along +x has to be at a lower z");
    }

    [Fact]
    public void Skinning_moves_each_vertex_with_its_bones()
    {
        hero.SetBool("extract", true);
        stage.Run(0.3);
        var mesh = Model.Find("hero").Mesh;
        var world = Matrix4x4.CreateScale(1.15f) * Matrix4x4.CreateRotationY(1) * Matrix4x4.CreateTranslation(3, 0, 2);
        var positions = new Vector3[mesh.positions.Length];
        var normals = new Vector3[mesh.positions.Length];
        PeopleSkinning.Write(mesh, hero.Pose, world, positions, normals);
        for (int i = 0; i < mesh.positions.Length; i++)
        {
            var weight = mesh.weights[i];
            var expected = Vector3.Lerp(Through(weight.First, i), Through(weight.Second, i), weight.ShareOfSecond);
            Assert.True(Vector3.Distance(expected, positions[i]) < 1e-4f);
            Assert.InRange(normals[i].Length(), 0.999f, 1.001f);
        }

        Vector3 Through(int bone, int i) =>
            Vector3.Transform(mesh.positions[i], mesh.skeleton!.Unbind[bone]
                * hero.Pose.Matrices[hero.Skeleton.Find(mesh.skeleton.Bones[bone])] * world);
    }

    [Fact]
    public void Playing_animations_allocates_no_memory()
    {
        hero.SetFloat("move_z", 3);
        hero.SetBool("vacuum", true);
        heard.EnsureCapacity(100);
        Play(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Play(int frames)
        {
            stage.Frames();
            for (int i = 0; i < frames; i++)
            {
                AnimationRunner.Run();
                _ = hero.Pose;
            }
        }
    }
}
