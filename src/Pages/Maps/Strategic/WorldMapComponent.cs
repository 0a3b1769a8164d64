using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Maps;

/// <summary>
/// A smaller strategic map for use inside a window. Marks the cities that the player must take in the stages of a campaign. The layout is in
/// <c>content/parts/campaign-map.ui</c>.
/// </summary>
public sealed class WorldMapComponent : Component
{
    private const float StartZoom = 1.2f;

    private static readonly (Vector2 Least, Vector2 Most) room = (new Vector2(-297, -264), new Vector2(256, 282));
    private static readonly Vector3 markerRise = new(0, 40, 0);
    private static readonly Color grey = Color.Parse("7E7E7E");

    public MapView BackgroundTransform;
    public Node CityNameRoot;
    public CitySign CityNameTemplate;
    public Sprite[] TargetStageIcon;
    public Node[] TargetStageEff;

    private readonly Dictionary<int, CitySign> signs = [];
    private readonly Following gestures = new();

    /// <summary>For each stage of the campaign, the id of the city that the player must take.</summary>
    public int[] TotalStageCity { get; set; } = new int[3];

    public int CurrentStage { get; set; }

    public CitySign? Find(int city) => signs.GetValueOrDefault(city);

    public void ShowPanel()
    {
        gestures.End();
        BackgroundTransform.FollowGestures(gestures);
        BackgroundTransform.Zoom = StartZoom;
        BackgroundTransform.ClampPosition(Vector3.Zero);
    }

    public void HidePanel() => gestures.End();

    public void RefreshCity()
    {
        UpdateCityShow();
        SetStagePos();
        if (Find(TotalStageCity.ElementAtOrDefault(CurrentStage)) is { } target)
            BackgroundTransform.ClampPosition(-target.Node.LocalPosition * BackgroundTransform.Zoom);
    }

    protected override void OnWake()
    {
        BackgroundTransform.Room = static _ => room;
        BackgroundTransform.LongestStep = room;
        BackgroundTransform.Zoomed = UpdateCityLabelSize;
    }

    protected override void OnDestroy() => HidePanel();

    /// <summary>Shows all cities. Only those of the player's country are in color.</summary>
    private void UpdateCityShow()
    {
        foreach (var (id, city) in WorldData.Instance.Cities)
        {
            if (!signs.TryGetValue(id, out var sign))
                signs[id] = sign = CityNameTemplate.Node.Clone(CityNameRoot).Get<CitySign>()!;
            sign.Show(id, city);
            sign.Node.Active = true;
            sign.Icon.Color = city.Force == Player.ForceId ? ForceLook.Tint(city.Force) : grey;
            Events.Of(sign).Click.Clear();
        }

        UpdateCityLabelSize();
    }

    private void UpdateCityLabelSize()
    {
        foreach (var sign in signs.Values)
            sign.UpdateCityLabelSize(BackgroundTransform.Zoom);
    }

    /// <summary>
    /// Places a marker on the target city of each stage of the campaign. Markers of finished stages are gray; that of the current stage glows and can
    /// be tapped.
    /// </summary>
    private void SetStagePos()
    {
        foreach (var (stage, marker) in TargetStageIcon.Index())
        {
            var sign = Find(TotalStageCity.ElementAtOrDefault(stage));
            marker.Node.Active = sign != null;
            TargetStageEff[stage].Active = sign != null && stage == CurrentStage;
            Events.Of(marker).Click.Clear();
            if (sign == null)
                continue;
            marker.Node.LocalPosition = TargetStageEff[stage].LocalPosition = sign.Node.LocalPosition + markerRise;
            marker.Gray = stage < CurrentStage;
            sign.Icon.Color = marker.Gray ? grey : ForceLook.Tint(WorldData.Instance.Cities[sign.CityId].Force);
            if (stage != CurrentStage)
                continue;
            Events.Of(marker).Click.Set(OpenStage);
            Events.Of(sign).Click.Set(OpenStage);
        }
    }

    private void OpenStage() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ACTIVITY_OPEN_STAGE, new Const.ActivitySiegeOpen(CurrentStage));
}
