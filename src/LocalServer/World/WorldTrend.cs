using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Activities;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// Tracks the development of one country, which consists of several stages. Completing a stage can raise limits for the country's players, for
/// example the highest level of their heroes.
/// </summary>
internal sealed class WorldTrend : RealmPart
{
    /// <summary>
    /// Ids of rows in <see cref="TheWorldTrendRightTable"/>. These rows contain the limits for a country that hasn't completed any stage yet.
    /// </summary>
    private static readonly int[] firstLimitIds = [16, 21, 31];

    private uint began;

    /// <summary>Time at which the country met the targets of its current stage; 0 if it hasn't met them yet.</summary>
    private uint met;

    private enum TargetKind
    {
        NumberOfCities = 1,
        CertainCity = 2,
    }

    /// <summary>
    /// Number of stages that have ended for the country. A stage also ends when its time is up, even if the country hasn't met the targets.
    /// </summary>
    public int Reached { get; private set; }

    public override uint Due
    {
        get
        {
            if (began == 0 || Running is not { } stage)
                return 0;

            // The stage ends when the country has met the targets and EarlyTime days have passed. If the country doesn't meet the targets, the stage
            // ends after LastTime days.
            return met == 0 ? AfterDays(stage.LastTime) : Math.Max(met, AfterDays(stage.EarlyTime));
        }
    }

    private int Force => int.Parse(Key, CultureInfo.InvariantCulture);

    /// <summary>The table row of the country's current stage. Null if the country has completed all stages.</summary>
    private TheWorldTrendTrendData? Running => Row(Reached + 1);

    public static WorldTrend Of(Player player) => player.Realm.Get<WorldTrend>(player.Record.Force);

    public override void Begin() => began = Realm.Now;

    public override void Advance()
    {
        if (Running == null)
            return;
        Reached++;
        began = Realm.Now;
        met = 0;
        CheckTargets();
    }

    /// <summary>Returns one of the country's current limits, for example the highest level allowed for its heroes.</summary>
    /// <param name="right">Which limit to return.</param>
    public uint Limit(TrendRight right)
    {
        var granted = Row(Reached)?.Rigths ?? firstLimitIds;
        var rights = Realm.Tables.Get<TheWorldTrendRightTable>().filter(row => row.Type == (int)right && granted.Contains(row.ID));
        return (uint)rights.Select(row => row.Data).Append(0).Max();
    }

    [Answers(MessageId.CSGetTheWorldTrendStage)]
    private static SCGetTheWorldTrendStage Show(Player player)
    {
        var trend = Of(player);
        var isOver = trend is { Running: null, Reached: > 0 };
        return new SCGetTheWorldTrendStage { Stage = (uint)trend.Reached + (isOver ? 0u : 1), Time = trend.began, Isfinished = isOver };
    }

    [Answers(MessageId.CSGetTheWorldTrendAward)]
    private static SCGetTheWorldTrendAward Pay(Player player, CSGetTheWorldTrendAward request)
    {
        var trend = Of(player);
        if (request.Trend > trend.Reached || trend.Row((int)request.Trend) is not { NormalAwardID: > 0 } stage)
            throw new Refusal(ErrorCode.ActivityNotExist);
        player.GiveOnce((uint)stage.NormalAwardID, (uint)stage.NormalAwardFlag, again: ErrorCode.AwardAlreadyGet);
        return new SCGetTheWorldTrendAward();
    }

    [Hears]
    private static void Start(Realm realm, Opened news)
    {
        foreach (var force in Forces.ToChoose(realm))
            realm.Get<WorldTrend>((ulong)force.ID);
    }

    [Hears]
    private static void Conquer(Realm realm, CityFell news)
    {
        if (Forces.ToChoose(realm).Any(force => force.ID == news.Winner))
            realm.Get<WorldTrend>(news.Winner).CheckTargets();
    }

    [Hears]
    private static void Furnish(Player player, SampleRuler sample)
    {
        const int Finished = 2;
        var trend = Of(player);

        // Complete the first stages of the country's development. They raise the highest level that heroes may have. Without these stages, some of
        // the sample player's heroes would be above that level.
        for (var stage = trend.Reached; stage < Finished; stage++)
            trend.Advance();
    }

    private TheWorldTrendTrendData? Row(int stage) => Realm.Tables.Get<TheWorldTrendTrendTable>().find(row => row.ForceID == Force && row.ID == stage);

    private uint AfterDays(int days) => Realm.Calendar.AfterDays(began, days);

    /// <summary>Checks whether the targets of the current stage are met: all in the list TargetsAnd, or any one in the list TargetsOr.</summary>
    private void CheckTargets()
    {
        if (met == 0 && Running is { } stage && ((stage.TargetsAnd.Length > 0 && stage.TargetsAnd.All(IsAchieved)) || stage.TargetsOr.Any(IsAchieved)))
            met = Realm.Now;
    }

    private bool IsAchieved(int target) => Realm.Tables.Get<TheWorldTrendAchievementTable>().find(row => row.ID == target) switch
    {
        { Event: (int)TargetKind.NumberOfCities } row => Realm.Land.Cities.Count(city => city.Force == Force) >= row.Target,
        { Event: (int)TargetKind.CertainCity } row => Realm.Land.City((uint)row.Target)?.Force == Force,
        _ => false,
    };
}
