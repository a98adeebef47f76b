using Dunefall.Drawing.Effects;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Drawing.Lighting;
using Dunefall.Drawing.Things;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing;

/// <summary>Draws the running scene as a camera sees it. It only reads the scene, and keeps everything that the
/// graphics card needs for it.</summary>
sealed class SceneDrawing : IDisposable
{
    /// <summary>Strength of a line where something hides it, from 0 to 1.</summary>
    const float Faint = 0.4f;

    readonly View view = new();
    readonly StillThings still;
    readonly MovingThings moving;
    readonly SeeThroughThings seeThrough;
    readonly Sprites sprites;
    readonly Ribbons ribbons;
    readonly Particles particles = new();
    readonly SandStreams streams = new();
    readonly Land land;
    readonly ShadowMap? shadows;
    readonly GpuProgram things;

    /// <summary>Darkness of the round shadows under moving things, from 0 to 1.</summary>
    readonly float shadowDarkness;

    readonly List<MeshView> views = [];
    readonly List<PeopleView> people = [];
    readonly List<SandSurface> surfaces = [];
    readonly List<ParticleEffect> effects = [];
    readonly List<VacuumStream> nozzles = [];
    readonly List<Decal> decals = [];
    readonly List<LineView> lines = [];
    readonly List<TrailRenderer> trails = [];
    Scene? scene;
    Ground? ground;

    public SceneDrawing(QualityLevel quality)
    {
        bool isFull = quality == QualityLevel.Full;
        shadowDarkness = isFull ? 0.42f : 0.62f;
        sprites = new Sprites(view);
        ribbons = new Ribbons(sprites);
        var baked = isFull ? null : view.Light;
        still = new StillThings(baked);
        moving = new MovingThings(baked);
        seeThrough = new SeeThroughThings(baked);
        land = new Land(isFull, view.Light);
        things = isFull ? new GpuProgram("thing", "FULL") : new GpuProgram("thing");
        if (isFull)
            shadows = new ShadowMap();
    }

    /// <summary>Prepares one of the things that are needed to draw any scene, such as a shader.</summary>
    public void PrepareNext() => _ = GpuProgram.PrepareNext() || land.PrepareNext();

    public void Dispose()
    {
        still.Dispose();
        moving.Dispose();
        seeThrough.Dispose();
        land.Dispose();
        shadows?.Dispose();
        things.Dispose();
        sprites.Dispose();
    }

    public void Draw(Camera camera, DrawTarget target)
    {
        view.Read(camera, target);
        Sort();
        if (view.Light.Follow() || scene != SceneManager.Active || !ReferenceEquals(ground, Ground.Current))
            Begin();
        still.Follow(views);
        land.Follow(view, surfaces, still);
        if (Screen.isCovered)
        {
            BeginPicture(target);
            RestoreSettings();
            return;
        }
        sprites.Begin();
        moving.Begin();
        seeThrough.Begin(view);
        foreach (var thing in still.Moving)
        {
            if (!thing.IsVisible)
                continue;
            if (seeThrough.Hides(thing))
                seeThrough.Add(thing);
            else
                moving.Add(thing, view);
        }
        moving.Add(people, view);
        foreach (var line in lines)
            if (line.shinesThrough)
                ribbons.Add(line, view, Faint);
        sprites.EndThrough();
        sprites.AddShadows(BlobShadow.All, land.Sand, shadowDarkness);
        sprites.EndShadows();
        sprites.AddLamps(LampGlow.All, land.Sand);
        foreach (var decal in decals)
            sprites.Add(decal);
        foreach (var line in lines)
            ribbons.Add(line, view);
        sprites.EndGround();
        streams.Draw(nozzles, view, land.Sand, moving, sprites);
        particles.Draw(effects, land.Sand, moving, sprites);
        foreach (var trail in trails)
            ribbons.Add(trail, view);
        moving.End();
        seeThrough.Moving.End();
        shadows?.Draw(view, still, moving, seeThrough.Moving);

        BeginPicture(target);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(0);
        Rlgl.DisableColorBlend();
        things.Use();
        view.Describe(things);
        shadows?.Describe(things);
        still.Draw(view, seeThrough);
        GpuQueue.Begin();
        // Only now is it known through which things the player sees.
        sprites.End(seeThrough);
        land.Draw(view, shadows);
        seeThrough.DrawSolid(view, shadows);
        // Lines shine through walls and dunes, but not through people.
        sprites.DrawUnderPeople();
        things.Use();
        moving.Draw();
        sprites.DrawBehind();
        seeThrough.DrawTransparent(view, shadows);
        sprites.DrawInFront();
        RestoreSettings();
    }

    void BeginPicture(DrawTarget target)
    {
        target.Begin();
        Raylib.ClearBackground(Colours.ForRaylib(view.Light.Haze));
    }

    /// <summary>Restores the graphics card's settings that raylib expects, because the interface is drawn
    /// next.</summary>
    static void RestoreSettings()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
    }

    void Begin()
    {
        scene = SceneManager.Active;
        ground = Ground.Current;
        var middle = ground?.transform.Position ?? Vector3.Zero;
        var grid = new Grid(new Vector2(MathF.Round(middle.X), MathF.Round(middle.Z)) - new Vector2(Ground.Side / 2));
        still.Begin(grid);
        land.Begin(ground, grid);
    }

    void Sort()
    {
        views.Clear();
        people.Clear();
        surfaces.Clear();
        effects.Clear();
        nozzles.Clear();
        decals.Clear();
        lines.Clear();
        trails.Clear();
        foreach (var renderer in Renderer.All)
            switch (renderer)
            {
                case MeshView thing: views.Add(thing); break;
                case PeopleView person: people.Add(person); break;
                case SandSurface surface: surfaces.Add(surface); break;
                case ParticleEffect effect: effects.Add(effect); break;
                case VacuumStream nozzle: nozzles.Add(nozzle); break;
                case Decal decal: decals.Add(decal); break;
                case LineView line: lines.Add(line); break;
                case TrailRenderer trail: trails.Add(trail); break;
            }
    }
}
