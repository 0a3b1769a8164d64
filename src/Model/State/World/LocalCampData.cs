using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The buildings of the player's camp, as last reported by the server. This class remembers when each report arrived, so that it can calculate
/// remaining times without asking the server again.
/// </summary>
public sealed class LocalCampData
{
    private readonly Dictionary<CampType, DateTime> startTimes = [];

    public Dictionary<CampType, CampState> CampStates { get; } = [];

    public void Take(CampState state)
    {
        CampStates[state.Type] = state;
        startTimes[state.Type] = Timer.Now;
    }

    /// <summary>Returns the level of a building; 0 if the player doesn't have it yet.</summary>
    public int LevelOf(CampType type) => (int)(Find(type)?.Level ?? 0);

    /// <summary>Returns the seconds until a building reaches its next level; 0 if it isn't being upgraded.</summary>
    public int GetLeftTime(CampType type) => LeftOf(type, Find(type)?.LeftTime);

    public int GetLeftTimeInMi(CampType type)
    {
        if (Find(type) is not { } state)
            return 0;
        return (int)Math.Clamp(state.LeftTime * 1000L - (long)Timer.Since(startTimes[type]).TotalMilliseconds, 0, int.MaxValue);
    }

    /// <summary>Returns the seconds since the server last sent the building's data.</summary>
    public int GetPassedTime(CampType type) => startTimes.TryGetValue(type, out var start) ? new Elapsed(start).Seconds : 0;

    /// <summary>Returns the seconds until the player can fill the building's store for free again.</summary>
    public int GetLeftTimeCampFullProps(CampType type) => LeftOf(type, Find(type)?.FullOutputFreeTime);

    public int GetLeftTimeCampSpeedUp(CampType type, int index) => LeftOf(type, SpeedUp(type, index)?.LeftTime);

    /// <summary>
    /// Returns the remaining seconds of a speed-up at the time when the server last sent the building's data. Use <see
    /// cref="GetLeftTimeCampSpeedUp"/> for the current value.
    /// </summary>
    public int GetLeftTimeOfCampSpeedUp(CampType type, int index) => (int)(SpeedUp(type, index)?.LeftTime ?? 0);

    /// <summary>Returns the seconds until the soldiers in a slot of the barracks are trained. Negative if they are ready.</summary>
    public int GetSoliderLeftTime(CampType type, int id) => Soldier(type, id) is { } slot ? BarrackSlots.LeftTime(slot) : 0;

    /// <summary>Returns the number of soldiers in a slot of the barracks.</summary>
    public int GetOutPutDataByid(int id) => (int)(Soldier(CampType.BarrackCamp, id)?.OutputData ?? 0);

    /// <summary>Returns the size of the bonus that a building gets if this hero is in charge of it.</summary>
    public static float CaculatorEffectValue(LocalHeroData hero, StandHeroStandData stand) =>
        stand.EffValue(new StandValueFunExpressionData { Value = Property(hero, stand.PropType) ?? 0 });

    public static bool IsConformCondition(LocalHeroData hero, StandHeroStandData stand) => Property(hero, stand.PropType) >= stand.PropMin;

    /// <summary>Returns the player's heroes who are good enough to be in charge of the barracks.</summary>
    public static List<LocalHeroData> GetBarSoliderCanSelectHeros() =>
        StandHeroStandTable.Instance.findByType(StandType.BARRACK_SOLDIER) is { } stand
            ? [.. Player.Heroes.Where(hero => IsConformCondition(hero, stand))]
            : [];

    private static int? Property(LocalHeroData hero, StandPropType type) => type switch
    {
        StandPropType.STRENGTH => hero.Strength,
        StandPropType.WISDOM => hero.Wisdom,
        StandPropType.LUCK => hero.Luck,
        StandPropType.CHARM => hero.Charm,
        StandPropType.LEADERSHIP => hero.Leadership,
        _ => null,
    };

    private CampState? Find(CampType type) => CampStates.GetValueOrDefault(type);

    private Shareproto.CampSpeedUp? SpeedUp(CampType type, int index) =>
        Find(type)?.SpeedUp is { } boosts && (uint)index < boosts.Count ? boosts[index] : null;

    private Shareproto.BarrackSoldier? Soldier(CampType type, int id) => Find(type)?.Barracks.FirstOrDefault(soldier => soldier.Id == id);

    private int LeftOf(CampType type, uint? seconds) => seconds is { } told ? new Countdown((int)told, startTimes[type]).Left : 0;
}
