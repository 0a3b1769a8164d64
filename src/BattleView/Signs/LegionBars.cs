using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.BattleView;

/// <summary>Keeps a sign over every living legion: inside the screen, apart from the others, and the nearer ones on top.</summary>
public sealed class LegionBars : Component
{
    private const float HorizontalDistance = 10;
    private const float RepulsionDistance = 140;

    /// <summary>Parting two signs pushes them into others or out of the room; after so many rounds a melee has settled.</summary>
    private const int SpreadRounds = 12;

    /// <summary>The depth of the farthest sign: all of them lie under the pages.</summary>
    private const int FirstDepth = -200;

    private const float LegionInfoNormalHeight = 27;
    private const float LegionInfoCavalryHeight = 28;
    private const float LegionInfoElephantHeight = 33;

    /// <summary>Where the middle of a sign may be, so that all of it is in the free part.</summary>
    private static readonly (Vector2 Least, Vector2 Most) room = (FreePart.Least + new Vector2(70, 30), FreePart.Most - new Vector2(115, 35));

    /// <summary>Signs are wide: side by side they need more room than one above the other.</summary>
    private static readonly Vector2 shape = new(1.6f, 1);

    public Node PagePanel;
    public BattleLegionInfo LegionInfoTemplate;

    private readonly List<BattleLegionInfo> infos = [];
    private readonly List<Vector2> targets = new(32);
    private readonly ShoutRoom shouts;
    private BattleStage stage;

    public LegionBars() => shouts = new ShoutRoom(infos);

    /// <summary>The signs, the farthest first.</summary>
    public IReadOnlyList<BattleLegionInfo> LegionInofs => infos;

    /// <summary>The player's wish; without it no sign shows, also while the page is up.</summary>
    public bool AreOn { get; set; } = true;

    /// <summary>Pushes points that are nearer to each other than a gap apart, each pair once.</summary>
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

    /// <summary>Moves the places of signs of a scale so that none covers another and all are in the room.</summary>
    public static void Spread(Span<Vector2> places, float scale)
    {
        // Legions far beyond a corner all get the same place: a hair between them gives the push its direction.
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

    /// <summary>Units of the world from a hero's feet to the sign of his legion.</summary>
    internal static float HeightOver(LegionControllerBase legion) => legion.SoldiersOfLegion switch
    {
        SoldierType.SOLDIER_ELEPHANT => LegionInfoElephantHeight,
        SoldierType.SOLDIER_CAVALRY => LegionInfoCavalryHeight,
        _ => LegionInfoNormalHeight,
    };

    /// <summary>Writes a word beside each enemy's sign, until the next time.</summary>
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

    /// <param name="now">Signs leap to their places; otherwise they go half of the way.</param>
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

    /// <summary>They are nearly in order from the last frame; of two that are equally far the earlier stays first.</summary>
    private void SortFrom(Vector3 eye)
    {
        for (var i = 1; i < infos.Count; i++)
        {
            for (var k = i; k > 0 && Vector3.DistanceSquared(stage.PlaceOf(infos[k].Legion), eye) > Vector3.DistanceSquared(stage.PlaceOf(infos[k - 1].Legion), eye); k--)
                (infos[k], infos[k - 1]) = (infos[k - 1], infos[k]);
        }
    }
}
