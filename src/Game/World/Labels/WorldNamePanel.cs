using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>Owns the labels that float over the map, and draws them on top of the world.</summary>
public sealed partial class WorldNamePanel : WorldPart<WorldNamePanel>
{
    private const float HERO_CHALLENGE_REFRESH_TIME = 1;
    private const float RESOURCE_REFRESH_TIME = 10;
    private const float SIEGE_ACT_REFRESH_TIME = 10;

    /// <summary>Scale of the labels on the screen at each camera level.</summary>
    private static readonly float[] sizes = [1.1f, 1, 0.8f];

    /// <summary>All labels. The most important one is the first, and is drawn on top of all others.</summary>
    private readonly List<WorldLabel> labels = [];
    private Matrix4x4 seenFrom;
    private bool asksServer;

    /// <summary>Subscribes to the current player and world data. Call this again after a reconnect, which replaces them.</summary>
    public void Listen()
    {
        StartFollowing();
        UpdateCityForces();
        UpdateCityWorldWarTip();
        GetSiegeActData();
        if (asksServer)
            AskServer();
    }

    /// <summary>
    /// Requests the data that the server doesn't send by itself, for example which heroes are in each city. Call this once the world is loaded. After
    /// a reconnect, <see cref="Listen"/> requests the data again.
    /// </summary>
    public void AskServer()
    {
        asksServer = true;
        RefreshWorldResource();
        RefreshCityState();
        UpdateAllCityVisitHero();
    }

    protected override void Follow(Following on)
    {
        on.Hear([World.OnAllCityForceChanged, World.OnCityListChanged, Player.OnCampCityChanged], UpdateCityForces);
        on.Hear(Player.OnPlayerForceIDChanged, UpdateContestedPoints);
        on.Hear(World.OnWorldWarChanged, UpdateCityWorldWarTip);
        on.Hear(World.OnCityChanged, ShowVisitors);
        on.Hear(Player.OnRankChanged, UpdateAllCityVisitHero);
        on.Hear(Player.OnHeroLearnCDChanged, () => UpdateHeroStateByCityId(Player.CurrentCityId));
        on.Hear(Const.UIEvents.EVENT_CITY_FORCE_CHANGE, () => cityNames.Keys.ToList().ForEach(UpdateHeroStateByCityId));
        on.Hear(Player.OnChangeNewActivityConfigDatas, GetSiegeActData);
        on.Hear(Player.OnChangeNewActivityOneDetail, UpdateSiegeActUserData);
        on.Every(HERO_CHALLENGE_REFRESH_TIME, ShowChallengeTimes);
        on.Every(HERO_CHALLENGE_REFRESH_TIME, setIsHaveAdvEvent);
        on.Every(RESOURCE_REFRESH_TIME, RefreshWorldResource);
        on.Every(SIEGE_ACT_REFRESH_TIME, RefreshSiegeByTime);
    }

    /// <summary>
    /// Places the labels over their objects. Labels of objects that can't move are only updated when necessary, for example when the view has
    /// changed.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (WorldCameraController.Instance is not { WorldCamera: { IsRunning: true } camera } controller)
            return;
        var hasMoved = camera.ViewProjection != seenFrom;
        var hasChanged = NameCover.Measure() || hasMoved;
        seenFrom = camera.ViewProjection;
        var level = Math.Min(controller.CameraLevel, sizes.Length - 1);
        var unit = 2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / Screen.Height;
        var view = new LabelView(camera, level, unit, sizes[level], hasMoved ? float.PositiveInfinity : Time.RealDelta);
        var all = CollectionsMarshal.AsSpan(labels);
        for (var i = 0; i < all.Length; i++)
        {
            // If this label is still moving or fading, update it and all labels after it. The later labels are less important, so they must make room
            // for this label.
            hasChanged |= all[i].IsOnItsWay;
            if ((hasChanged || all[i].Wanders) && all[i].Node.Active)
                all[i].Place(view, all[..i]);
        }
    }

    /// <summary>Returns the label of an object on the map. If there is none yet, creates it from the template.</summary>
    private TLabel LabelOf<TKey, TLabel>(Dictionary<TKey, TLabel> known, TKey key, TLabel template, Node thing, float height)
        where TKey : notnull
        where TLabel : WorldLabel
    {
        if (known.TryGetValue(key, out var label))
            return label;
        label = known[key] = template.Node.Clone(Node).Get<TLabel>()!;
        label.Node.Name = $"NameOf{thing.Name}";
        label.Node.Active = true;
        label.StandOver(thing, height);
        var depth = label.Node.Get<Panel>()!.Depth;
        var next = labels.FindIndex(other => other.Node.Get<Panel>()!.Depth < depth);
        labels.Insert(next < 0 ? labels.Count : next, label);
        seenFrom = default;
        return label;
    }

    private void Remove<TKey, TLabel>(Dictionary<TKey, TLabel> known, TKey key)
        where TKey : notnull
        where TLabel : WorldLabel
    {
        if (!known.Remove(key, out var label))
            return;
        labels.Remove(label);
        seenFrom = default;
        WorldFigures.Remove(label.Node);
    }
}
