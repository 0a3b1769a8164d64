using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>
/// The stages through which one force goes, kept under its id. A stage ends after its days at the latest, and then gives the force's
/// rulers its rights: higher ranks, higher heroes, greater cities to attack.
/// </summary>
internal sealed class WorldTrend : RealmPart
{
    /// <summary>The rights before any stage is finished.</summary>
    private static readonly int[] firstRights = [16, 21, 31];

    private uint began;

    /// <summary>How many stages are finished.</summary>
    public int Reached { get; private set; }

    public override uint Due => began != 0 && Running is { } stage ? Realm.Calendar.Start(Realm.Calendar.DayOf(began).AddDays(stage.LastTime)) : 0;

    /// <summary>Null after the last stage.</summary>
    private TheWorldTrendTrendData? Running => Row(Reached + 1);

    public static WorldTrend Of(Player player) => player.Realm.Get<WorldTrend>(player.Record.Force);

    public override void Begin() => began = Realm.Now;

    /// <summary>Finishes the running stage.</summary>
    public override void Advance()
    {
        if (Running != null)
            (Reached, began) = (Reached + 1, Realm.Now);
    }

    /// <summary>The most that the finished stages allow.</summary>
    public uint Limit(TrendRight right)
    {
        var granted = Row(Reached)?.Rigths ?? firstRights;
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

    [Hears]
    private static void Start(Realm realm, Opened news)
    {
        foreach (var force in Forces.ToChoose(realm))
            realm.Get<WorldTrend>((ulong)force.ID);
    }

    /// <summary>His rank and his heroes are beyond the first stage, and can still rise.</summary>
    [Hears]
    private static void Furnish(Player player, SampleRuler sample)
    {
        const int Finished = 2;
        var trend = Of(player);
        for (var stage = trend.Reached; stage < Finished; stage++)
            trend.Advance();
    }

    private TheWorldTrendTrendData? Row(int stage)
    {
        var force = int.Parse(Key, CultureInfo.InvariantCulture);
        return Realm.Tables.Get<TheWorldTrendTrendTable>().find(row => row.ForceID == force && row.ID == stage);
    }
}
