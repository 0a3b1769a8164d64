using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.World;

/// <summary>
/// Owns the names that float over the map. They stand in the world and are hidden by nothing in it. This file places them and keeps
/// their clocks.
/// </summary>
public sealed partial class WorldNamePanel : WorldPart<WorldNamePanel>
{
    private const float HERO_CHALLENGE_REFRESH_TIME = 1;
    private const float RESOURCE_REFRESH_TIME = 10;
    private const float SIEGE_ACT_REFRESH_TIME = 10;

    /// <summary>Size of a name on the screen at each level of the camera.</summary>
    private static readonly float[] sizes = [1.1f, 1, 0.8f];

    /// <summary>Those that are drawn above others come first: they matter more.</summary>
    private readonly List<WorldLabel> labels = [];
    private Matrix4x4 seenFrom;
    private bool asksServer;

    /// <summary>Follows the current models, which are new ones after a lost connection.</summary>
    public void Listen()
    {
        StartFollowing();
        UpdateCityForces();
        UpdateCityWorldWarTip();
        GetSiegeActData();
        if (asksServer)
            AskServer();
    }

    /// <summary>Asks for all that the labels show beyond what the game entry has told, now and from now on.</summary>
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

    /// <summary>While the camera rests, only the labels of those who march are placed, and those that still make way for something.</summary>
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
            // The lesser ones make way for what still moves.
            hasChanged |= all[i].IsOnItsWay;
            if ((hasChanged || all[i].Wanders) && all[i].Node.Active)
                all[i].Place(view, all[..i]);
        }
    }

    /// <summary>The label of a thing, made from the template if it has none yet.</summary>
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
