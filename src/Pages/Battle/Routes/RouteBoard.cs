using System.Numerics;
using Hufu.Battle;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// The map of the field with all living legions. To give an order, the player draws a route from one of their legions, or clicks the legion and then
/// an enemy.
/// </summary>
public sealed class RouteBoard : Component
{
    /// <summary>Minimum distance between two points of a drawn route, in map units.</summary>
    private const float Pitch = 20;

    /// <summary>
    /// Gap between the center of a legion's icon and the arrow of a route. The gap keeps the arrow from covering the icon. Routes that the player
    /// draws by hand have no gap at their start.
    /// </summary>
    private const float IconRoom = 70;

    private static readonly Color march = Color.Parse("FF5A3C");
    private static readonly Color patrol = Color.Parse("4AA8FF");

    public Image BackgroundTexture;
    public Node LineRoot;
    public RouteArrow LineTemplate;
    public Node LegionRoot;
    public BattleUIRouteLegion LegionTemplate;
    public Label Tip;

    private readonly List<(BattleUIRouteLegion Icon, RouteArrow Line)> pool = [];
    private readonly List<Vector2> drawn = [];
    private Fight fight;
    private BattleSoundController sounds;
    private RouteMap map;
    private BattleUIRouteLegion? current;
    private BattleUIRouteLegion? target;
    private int? routingFinger;
    private Voice? lineSound;
    private long movedAt;

    /// <summary>Raised when the player has sent a legion against an enemy.</summary>
    public event Action? Targeted;

    /// <summary>If true, legions fight any enemy they meet on their route. Otherwise they march to its end.</summary>
    public bool IsPatrolMode
    {
        get;
        set
        {
            field = value;
            Select(current, null);
        }
    }

    /// <summary>The visible legions. Enemies come first, so that the player's own legions are drawn above them.</summary>
    public IEnumerable<BattleUIRouteLegion> Icons => pool.Select(static entry => entry.Icon).Where(static icon => icon.Node.Active);

    private RouteArrow CurrentLine => pool.Find(entry => entry.Icon == current).Line;

    public void Init(GamePlay battle)
    {
        var scene = BattleSceneBattleSceneTable.Instance.findById(battle.Plan.SceneId)!;
        fight = battle.Fight;
        sounds = battle.Stage.Sounds;
        map = new RouteMap(battle.Fight.Field, scene);
        BackgroundTexture.Texture = ResourceManager.getTexture(Const.ResourcePath.BattleMap + scene.Map);
    }

    public void Fill()
    {
        var living = fight.Legions.OpponentLegions.Concat(fight.Legions.MyLegions).Where(static legion => legion.IsAlive).ToList();
        while (pool.Count < living.Count)
            pool.Add((LegionTemplate.Node.Clone(LegionRoot).Get<BattleUIRouteLegion>()!, LineTemplate.Node.Clone(LineRoot).Get<RouteArrow>()!));
        foreach (var (i, (icon, line)) in pool.Index())
        {
            line.Draw([]);
            if (icon.Node.Active = line.Node.Active = i < living.Count)
                icon.Init(living[i], map.FromWorldToRoute(living[i].Position));
        }

        Select(null, null);
    }

    /// <summary>Deselects the selected legion, unless a route is being drawn.</summary>
    /// <returns>Whether a legion was selected.</returns>
    public bool LetGo()
    {
        if (current == null)
            return false;

        if (routingFinger == null)
            Select(null, null);
        return true;
    }

    /// <summary>Converts a point of the field to its position on the screen.</summary>
    public Vector2 OnScreen(Vector3 point) => Node.ToWorld(new Vector3(map.FromWorldToRoute(point), 0)).AsVector2();

    protected override void OnEnable()
    {
        Gestures.All.Tap += On_SimpleTap;
        Gestures.All.SwipeStart += On_SwipeStart;
        Gestures.All.Swipe += On_Swipe;
        Gestures.All.SwipeEnd += On_SwipeEnd;
    }

    protected override void OnDisable()
    {
        Gestures.All.Tap -= On_SimpleTap;
        Gestures.All.SwipeStart -= On_SwipeStart;
        Gestures.All.Swipe -= On_Swipe;
        Gestures.All.SwipeEnd -= On_SwipeEnd;
        EndDrawing();
    }

    /// <summary>Plays the drawing sound only while the finger moves.</summary>
    protected override void OnUpdate() => lineSound?.IsPaused = Time.FrameCount - movedAt > 1;

    private Vector2 OnMap(Vector2 point) => Node.ToLocal(new Vector3(point, 0)).AsVector2();

    private void Select(BattleUIRouteLegion? own, BattleUIRouteLegion? enemy)
    {
        current = own;
        target = enemy;
        foreach (var (icon, _) in pool)
        {
            icon.Glow(icon == own || icon == enemy, isRed: !IsPatrolMode);
            icon.Edge.Text = icon.IsOwn ? "" : Counters.Edge(own?.Legion, icon.Legion);
        }

        Tip.Text = Counters.Tip(own?.Legion, "LOC_UI_BATTLE_ROUTE_TIP");
    }

    private void On_SimpleTap(Gesture touch)
    {
        if (routingFinger != null)
            return;
        var icon = touch.StartWidget?.Get<BattleUIRouteLegion>();
        if (icon is { IsOwn: true } || touch.StartWidget == BackgroundTexture.Node)
        {
            Select(icon, null);
        }
        else if (icon != null && current != null)
        {
            Select(current, icon);
            ApplyFinalWaypoints(RoutePlanner.GenerateAutoRoute(fight.Field.Map, current.Legion.Position, icon.Legion.Position), IconRoom);
            Targeted?.Invoke();
        }
    }

    private void On_SwipeStart(Gesture touch)
    {
        if (routingFinger != null || touch.StartWidget?.Get<BattleUIRouteLegion>() is not { IsOwn: true } icon)
            return;
        routingFinger = touch.Finger;
        Select(icon, null);
        drawn.Clear();
        DrawLine(drawn, 0);
        lineSound = Audio.Play("draw_line");
        lineSound?.Loops = true;
        On_Swipe(touch);
    }

    private void On_Swipe(Gesture touch)
    {
        var point = OnMap(touch.Position);
        if (touch.Finger != routingFinger || !BackgroundTexture.Area.Contains(point))
            return;
        movedAt = Time.FrameCount;
        Select(current, HitTest.At(touch.Position)?.Get<BattleUIRouteLegion>() is { IsOwn: false } enemy ? enemy : null);
        if (Vector2.Distance(point, drawn.Count > 0 ? drawn[^1] : current!.Place) <= Pitch)
            return;
        drawn.Add(point);
        DrawLine(drawn, 0);
    }

    private void On_SwipeEnd(Gesture touch)
    {
        if (touch.Finger != routingFinger)
            return;
        EndDrawing();
        if (!PlatformUtils.IsJapan())
            sounds.PlayHero2DSound(current!.Legion.Hero, "Selected");
        if (drawn.Count >= 2)
            ApplyFinalWaypoints(RoutePlanner.GenerateAdjustedRoute(fight.Field.Map, drawn.ConvertAll(map.FromRouteToWorld)), 0);
        if (target != null)
            Targeted?.Invoke();
    }

    private void EndDrawing()
    {
        lineSound?.Stop();
        routingFinger = null;
        lineSound = null;
    }

    /// <summary>
    /// Draws the route on the map and gives it to the selected legion. If the legion can't take orders at the moment, it keeps its old route.
    /// </summary>
    private void ApplyFinalWaypoints(List<Vector3> route, float atStart)
    {
        if (route.Count >= 2)
            DrawLine(route.ConvertAll(map.FromWorldToRoute), atStart);
        if (route.Count == 0 || current!.Legion is not { CanSetWaypoints: true } legion)
            return;
        legion.SetWayPointList(route);
        legion.State = IsPatrolMode ? LegionState.LEGION_STATE_PATROL : LegionState.LEGION_STATE_MARCH;
        if (!IsPatrolMode)
            legion.TargetLegion = target?.Legion;
        current.HasOrders = true;
    }

    private void DrawLine(List<Vector2> points, float atStart)
    {
        var line = CurrentLine;
        line.Color = IsPatrolMode ? patrol : march;
        line.Draw(points, atStart, target == null ? 0 : IconRoom);
    }
}
