using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>The legions of both camps. Defeated legions stay in the lists. Summoned legions are added at the end.</summary>
public sealed partial class LegionManager
{
    private const int FirstLayer = 10;
    private const int Layers = 32 - FirstLayer;

    private readonly Fight fight;
    private readonly Queue<LegionControllerBase> withoutRoute = [];
    private LegionControllerBase? seeker;

    internal LegionManager(Fight fight) => this.fight = fight;

    public event Action<LegionControllerBase>? OnLegionSummoned;

    public List<LegionControllerBase> MyLegions { get; } = [];

    public List<LegionControllerBase> OpponentLegions { get; } = [];

    /// <summary>Legions of both camps, the player's first.</summary>
    public List<LegionControllerBase> All { get; } = [];

    internal bool IsSeeking => seeker != null;

    public List<LegionControllerBase> Of(LegionCamp camp) => camp == LegionCamp.LEGION_CAMP_1 ? MyLegions : OpponentLegions;

    public List<LegionControllerBase> EnemiesOf(LegionCamp camp) => camp == LegionCamp.LEGION_CAMP_1 ? OpponentLegions : MyLegions;

    public int CountAlive(LegionCamp camp)
    {
        var count = 0;
        foreach (var legion in Of(camp))
            count += legion.IsAlive ? 1 : 0;
        return count;
    }

    /// <summary>Returns whether a camp has lost all its legions. Summoned legions don't count.</summary>
    internal bool CheckAllLegionDead(LegionCamp camp) => !Of(camp).Exists(static legion => legion is { IsAlive: true, IsSummoned: false });

    internal void LoadLegion(IReadOnlyList<LocalHeroData> heroes, IReadOnlyList<LocalHeroData> opponents)
    {
        MyLegions.AddRange(heroes.Select((hero, id) => Create(LegionCamp.LEGION_CAMP_1, id, hero)));
        OpponentLegions.AddRange(opponents.Select((hero, id) => Create(LegionCamp.LEGION_CAMP_2, id, hero)));
        CampsChanged();

        LegionControllerBase Create(LegionCamp camp, int id, LocalHeroData hero) =>
            LegionFactory.CreateLegion(fight, camp, id, hero.ShallowClone(), isSummoned: false);
    }

    /// <summary>
    /// Returns the nearest living enemy legion within the given squared distance, or null. If two are equally near, returns the first.
    /// </summary>
    internal LegionControllerBase? FindNearestEnemy(LegionControllerBase legion, float limitSqr = float.MaxValue)
    {
        LegionControllerBase? nearest = null;
        foreach (var enemy in EnemiesOf(legion.Camp))
        {
            if (enemy.IsAlive && legion.Position.SqrTo(enemy.Position) is var distance && distance < limitSqr)
            {
                nearest = enemy;
                limitSqr = distance;
            }
        }

        return nearest;
    }

    internal void AutoSeek(Predicate<LegionControllerBase>? hasOrders)
    {
        withoutRoute.Clear();
        foreach (var legion in All.Where(legion => hasOrders?.Invoke(legion) != true))
            withoutRoute.Enqueue(legion);
        SeekNext();
    }

    internal void Update()
    {
        // No foreach here: an update can summon another legion.
        for (var i = 0; i < MyLegions.Count; i++)
            Update(MyLegions[i]);
        for (var i = 0; i < OpponentLegions.Count; i++)
            Update(OpponentLegions[i]);
        if (seeker is { PathSeeker.IsBusy: false } or { IsHidden: true })
            SeekNext();
    }

    internal void RemoveSummons()
    {
        MyLegions.RemoveAll(static legion => legion.IsSummoned);
        OpponentLegions.RemoveAll(static legion => legion.IsSummoned);
        CampsChanged();
    }

    private static void Update(LegionControllerBase legion)
    {
        if (!legion.IsHidden)
            legion.OnUpdate();
    }

    private void SeekNext()
    {
        while (withoutRoute.TryDequeue(out seeker))
        {
            if (FindNearestEnemy(seeker) is not { } enemy)
                continue;
            seeker.SeekTo(enemy.Position);
            return;
        }
    }

    private void CampsChanged()
    {
        All.Clear();
        All.AddRange(MyLegions);
        All.AddRange(OpponentLegions);

        // Give each legion its own collision layer. Charging riders ignore the layers of all other legions, so they can push through these legions.
        var allLayers = uint.MaxValue << FirstLayer;
        for (var i = 0; i < All.Count; i++)
        {
            var ownLayer = 1u << (FirstLayer + i % Layers);
            All[i].SetRVOLayer(ownLayer, normalLayer: allLayers);
        }

        fight.Skills.Filters.SetAllLegions(All);
    }
}
