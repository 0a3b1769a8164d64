using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>Shows a sign above each legion. The signs stay inside the screen and don't cover each other.</summary>
public sealed class LegionBars : Component
{
    private const float HorizontalDistance = 10;
    private const float RepulsionDistance = 140;

    /// <summary>
    /// Number of times that overlapping signs are moved apart in each frame. Once isn't enough, because a sign can be moved onto another one.
    /// </summary>
    private const int SpreadRounds = 12;

    /// <summary>
    /// Drawing depth of the sign that is farthest from the camera. Nearer signs get higher depths, so they are drawn above farther ones. The number
    /// is so low that all signs are drawn below the pages of the interface.
    /// </summary>
    private const int FirstDepth = -200;

    private const float LegionInfoNormalHeight = 20;
    private const float LegionInfoCavalryHeight = 25;
    private const float LegionInfoElephantHeight = 30;

    /// <summary>Limits for the positions of the signs. These limits keep the signs away from the controls of the battle page.</summary>
    private static readonly (Vector2 Least, Vector2 Most) room = (FreePart.Least + new Vector2(70, 30), FreePart.Most - new Vector2(115, 35));

    /// <summary>Shape of the area that each sign needs for itself: 1.6 times as wide as high.</summary>
    private static readonly Vector2 shape = new(1.6f, 1);

    public Node PagePanel;
    public BattleLegionInfo LegionInfoTemplate;

    private readonly List<BattleLegionInfo> infos = [];
    private readonly List<Vector2> targets = new(32);
    private readonly ShoutRoom shouts;
    private BattleStage stage;

    public LegionBars() => shouts = new ShoutRoom(infos);

    /// <summary>The signs of all legions. The one farthest from the camera is the first.</summary>
    public IReadOnlyList<BattleLegionInfo> LegionInofs => infos;

    /// <summary>Whether the player wants to see the signs above the legions. The battle page has a switch for this.</summary>
    public bool AreOn { get; set; } = true;

    /// <summary>
    /// Moves points apart if the distance between them is less than <paramref name="gap"/>. Afterwards some points may still be too close, because
    /// they were moved towards others.
    /// </summary>
    public static void Repel(Span<Vector2> points, float gap)
    {
        for (var i = 0; i < points.Length; i++)
        {
            for (var k = i + 1; k < points.Length; k++)
            {
                var way = points[i] - points[k];
                var distance = way.Length();
                if (distance >= gap || distance == 0)
                    continue;
                var push = way / distance * (gap - distance) / 2;
                (points[i], points[k]) = (points[i] + push, points[k] - push);
            }
        }
    }

    /// <summary>Moves signs apart until none covers another, and keeps them within the allowed part of the screen.</summary>
    /// <param name="places">The positions of the signs, which are changed.</param>
    /// <param name="scale">Scale of the signs.</param>
    public static void Spread(Span<Vector2> places, float scale)
    {
        // Move signs that are outside the allowed area into it. Several signs can then be at exactly the same point. Repel can't separate such signs,
        // so each sign gets a slightly different offset.
        for (var i = 0; i < places.Length; i++)
            places[i] = Vector2.Clamp(places[i], room.Least, room.Most) / shape + new Vector2(i * 0.01f, 0);
        for (var round = 0; round < SpreadRounds; round++)
        {
            Repel(places, RepulsionDistance * scale);
            foreach (ref var place in places)
                place = Vector2.Clamp(place, room.Least / shape, room.Most / shape);
        }

        foreach (ref var place in places)
            place *= shape;
    }

    public void Show()
    {
        PagePanel.Active = true;
        UpdateLegions(now: true);
    }

    public void Hide() => PagePanel.Active = false;

    /// <summary>Returns how high a legion's sign (its name and health bars) floats above the ground, in world units.</summary>
    internal static float HeightOver(LegionControllerBase legion) => legion.SoldiersOfLegion switch
    {
        SoldierType.SOLDIER_ELEPHANT => LegionInfoElephantHeight,
        SoldierType.SOLDIER_CAVALRY => LegionInfoCavalryHeight,
        _ => LegionInfoNormalHeight,
    };

    /// <summary>Shows a text next to the sign of each enemy legion. Call it again to change or remove the texts.</summary>
    /// <param name="word">Returns the text for a legion.</param>
    public void MarkEnemies(Func<LegionControllerBase, string> word)
    {
        foreach (var info in infos)
            info.Edge.Text = info.Legion.IsOwn ? "" : word(info.Legion);
    }

    internal void Init(BattleStage owner)
    {
        stage = owner;
        var legions = owner.Fight!.Legions;
        foreach (var legion in legions.MyLegions.Concat(legions.OpponentLegions))
            OnLegionSummoned(legion);
        legions.OnLegionSummoned += OnLegionSummoned;
        owner.Steering.ModeChangeCallback += mode => infos.ForEach(info => info.OnModeChange(mode));
    }

    internal void OnSpecialAttack(HeroSkill skill)
    {
        foreach (var info in infos)
        {
            if (info.Legion == skill.Owner.Legion)
                info.OnSpecialAttack(skill);
        }
    }

    internal void Follow()
    {
        if (PagePanel.Active)
            UpdateLegions(now: false);
    }

    private void OnLegionSummoned(LegionControllerBase legion)
    {
        var info = LegionInfoTemplate.Node.Clone(PagePanel).Get<BattleLegionInfo>()!;
        info.Init(legion, stage.Steering.CurrentMode);
        infos.Add(info);
    }

    /// <summary>Updates which signs are visible, and moves them towards their new positions.</summary>
    /// <param name="now">Whether the signs jump to their new positions instead of moving there gradually.</param>
    private void UpdateLegions(bool now)
    {
        if (stage.Director.MainCamera is not { IsRunning: true } camera)
            return;
        SortFrom(camera.Node.Position);
        targets.Clear();
        foreach (var info in infos)
        {
            if (Shows(info))
                targets.Add(TargetOf(info.Legion, camera));
        }

        var scale = stage.Steering.CurrentMode == AreaCameraController.Mode.FREE ? BattleLegionInfo.FreeScale : 1;
        Spread(CollectionsMarshal.AsSpan(targets), scale);
        for (int i = 0, shown = 0; i < infos.Count; i++)
        {
            var node = infos[i].Node;
            var wasShown = node.Active;
            node.Active = Shows(infos[i]);
            if (!node.Active)
                continue;
            infos[i].ResetDepth(FirstDepth + i);
            node.LocalPosition = Vector3.Lerp(node.LocalPosition, new Vector3(targets[shown++], 0), now || !wasShown ? 1 : 0.5f);
        }

        shouts.Settle();
    }

    private bool Shows(BattleLegionInfo info) => AreOn && info.Legion is { IsAlive: true, IsHidden: false };

    private Vector2 TargetOf(LegionControllerBase legion, Camera camera)
    {
        var seen = camera.ToInterface(stage.PlaceOf(legion) + Vector3.UnitY * HeightOver(legion));
        return new Vector2(seen.X + HorizontalDistance, seen.Y);
    }

    /// <summary>
    /// Sorts the signs by their distance from the camera, the farthest first. Uses insertion sort, which is fast here because the order rarely
    /// changes between two frames.
    /// </summary>
    private void SortFrom(Vector3 eye)
    {
        for (var i = 1; i < infos.Count; i++)
        {
            for (var k = i; k > 0 && Vector3.DistanceSquared(stage.PlaceOf(infos[k].Legion), eye) > Vector3.DistanceSquared(stage.PlaceOf(infos[k - 1].Legion), eye); k--)
                (infos[k], infos[k - 1]) = (infos[k - 1], infos[k]);
        }
    }
}
