using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;

namespace Hufu.Game.World;

/// <summary>Shows small plants on the land in front of the camera, and lets them sway in the wind. Only used at high graphics quality.</summary>
public sealed class TerrainTree : GoSingleton2<TerrainTree>
{
    private const string Bundle = "world";
    private const float LongestSight = 10000;

    /// <summary>
    /// Width of the strip of plants below the lower edge of the screen. The ground there is outside the screen, but the tops of the plants can be
    /// visible. The value is a fraction of <see cref="DetailGenerateSettingData.GenerateRadius"/>.
    /// </summary>
    private const float Behind = 0.25f;

    private readonly List<(DetailRenderData Plants, MeshRenderer Renderer)> layers = [];
    private DetailGenerateSettingData settings = null!;
    private Matrix4x4 seenFrom;
    private float windSpeed;
    private float windChange;

    public bool IsWind { get; set; }

    /// <summary>
    /// Minimum (X) and maximum (Y) wind speed. The speed changes back and forth between them by <see cref="WindSpeedChangeSpeed"/> per second.
    /// </summary>
    public Vector2 WindSpeed { get; set; } = new(12, 15);

    public float WindSpeedChangeSpeed { get; set; } = 1;

    /// <summary>Whether all kinds of plants are loaded. Loading only begins when the player selects high quality.</summary>
    public bool IsLoadingDone { get; private set; }

    /// <summary>
    /// Whether the plants sway in the wind. Without a graphics card, the plants stand still, because drawing them again in every frame would take too
    /// long.
    /// </summary>
    private bool Sways => IsWind && !Quality.HasNoCard;

    private static bool IsWanted => SettingManager.Instance.QualityPlanSetting == QualityPlan.PLAN_HIGH;

    protected override void OnStart()
    {
        settings = Node.GetOrAdd<DetailGenerateSettingData>();
        windSpeed = WindSpeed.X;
        windChange = WindSpeedChangeSpeed;
        StartTask(Load());
    }

    protected override void OnLateUpdate()
    {
        var camera = WorldCameraController.Instance?.WorldCamera;
        var isSeen = IsWanted && camera != null && camera.Node.Position.Y < settings.DetailVisualDistance;
        foreach (var (_, renderer) in layers)
            renderer.Enabled = isSeen;
        if (!isSeen)
            return;
        if (camera!.ViewProjection != seenFrom)
            Follow(camera);
        if (Sways)
            Blow();
    }

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Until(static () => IsWanted);
        foreach (var kind in Node.Children.Select(static node => node.Get<DetailConfigData>()).OfType<DetailConfigData>().ToList())
        {
            var map = AssetBundleManager.LoadAssetAsync<Texture>(Bundle, kind.Map);
            var picture = AssetBundleManager.LoadAssetAsync<Texture>(Bundle, kind.Picture);
            yield return Wait.Until(() => map.IsDone && picture.IsDone);
            if (map.Asset == null)
                continue;
            var plants = new DetailRenderData(kind, map.Asset, settings);
            var look = new Material(Sways ? "Custom/TerrainDetail" : "World/Still Plants") { MainTexture = picture.Asset };
            layers.Add((plants, kind.Node.Add(new MeshRenderer { Mesh = plants.Mesh, Material = look, CastsShadow = false })));
            seenFrom = default;
        }

        IsLoadingDone = true;
    }

    private void Follow(Camera camera)
    {
        seenFrom = camera.ViewProjection;
        var radius = settings.GenerateRadius;
        var turn = camera.Node.Rotation;
        var seesLand = HeightField.Current.Meets(camera.RayAt(new Vector2(0, -Screen.Height / 2)), LongestSight, out var edge);
        foreach (var (plants, renderer) in layers)
        {
            if (seesLand)
                plants.generateDetailMesh(new Vector2(edge.X - radius, edge.Z - radius * Behind), new Vector2(2 * radius));
            renderer.Material.Set("_CameraPosition", new Vector4(camera.Node.Position, 1 / settings.DetailVisualDistance));
            renderer.Material.Set("_CameraRight", new Vector4(Vector3.Transform(Vector3.UnitX, turn), 0));
            renderer.Material.Set("_CameraUp", new Vector4(Vector3.Transform(Vector3.UnitY, turn), 0));
        }
    }

    private void Blow()
    {
        var blown = windSpeed + Time.Delta * windChange;
        windSpeed = Math.Clamp(blown, WindSpeed.X, WindSpeed.Y);
        if (blown != windSpeed)
            windChange = blown > windSpeed ? -WindSpeedChangeSpeed : WindSpeedChangeSpeed;
        foreach (var (_, renderer) in layers)
            renderer.Material.Set("_WaveAndDistance", new Vector4(windSpeed, 0, 0, settings.DetailVisualDistance));
    }
}
