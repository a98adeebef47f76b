using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Spare.Motion.Props;

/// <summary>Gives all water of a scene the same look.</summary>
public sealed class WaterPropertyBlockSetter : Component
{
    public enum FindWaterType
    {
        FindByLayers = 0,
        FindByMaterials = 1,
    }

    /// <summary>Applies the settings at the start of the scene.</summary>
    public bool autoInit = true;
    public FindWaterType findWaterType;
    public LayerMask waterLayers;

    /// <summary>Names of the models that are water.</summary>
    public string[] waterMaterials = [];

    /// <summary>Objects that <see cref="EnableWater"/> shows and <see cref="DisableWater"/> hides.</summary>
    public List<SceneObject> WaterPlanes = [];

    public Colour waterColor;
    public Colour textureVisibility;
    public Colour farColor;
    public Colour borderColor;
    public Vector2 waterTile = Vector2.One;
    public Vector2 distortionTile = Vector2.One;

    /// <summary>Direction in which the water moves. X points east and Y north.</summary>
    public Vector2 moveDirection;
    public float farColorDistance;
    public float waterHeight;
    public float waterDeep;
    public float waterDepthParam;
    public float waterMinAlpha;
    public float borderWidth;

    public List<Renderer> waterSurfacesRenderers { get; } = [];

    protected override void OnStart()
    {
        if (autoInit)
            InitializeWater();
    }

    /// <summary>Finds the water and applies the settings to it. Call this again after changing a setting.</summary>
    public void InitializeWater()
    {
        waterSurfacesRenderers.Clear();
        foreach (var one in SceneManager.FindAll<Renderer>())
            if (IsWater(one))
                waterSurfacesRenderers.Add(one);
        waterSurfacesRenderers.ForEach(Apply);
    }

    public void EnableWater() => WaterPlanes.ForEach(static plane => plane.SetActive(true));
    public void DisableWater() => WaterPlanes.ForEach(static plane => plane.SetActive(false));

    bool IsWater(Renderer one) => findWaterType == FindWaterType.FindByLayers
        ? waterLayers.Contains(one.sceneObject.layer)
        : one is MeshView mesh && Array.IndexOf(waterMaterials, mesh.model) >= 0;

    void Apply(Renderer water)
    {
        water.SetColour("_WaterColor", waterColor);
        water.SetColour("_BorderColor", borderColor);
        water.SetVector("_Tiling", new Vector4(waterTile, 0, 0));
        water.SetVector("_DistTiling", new Vector4(distortionTile, 0, 0));
        water.SetVector("_MoveDirection", new Vector4(moveDirection.X, 0, moveDirection.Y, 0));
        water.SetColour("_IntersectionsColor", textureVisibility);
        water.SetFloat("_WaterHeight", waterHeight);
        water.SetFloat("_WaterDeep", waterDeep);
        water.SetFloat("_WaterDepth", waterDepthParam);
        water.SetFloat("_WaterMinAlpha", waterMinAlpha);
        water.SetFloat("_BorderWidth", borderWidth);
        water.SetFloat("_farColorDistance", farColorDistance);
        water.SetColour("_farColor", farColor);
    }
}
