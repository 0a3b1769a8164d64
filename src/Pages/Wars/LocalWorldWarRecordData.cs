/*
 * Merges the server's log with the wars between cities that WorldData holds, and keeps the result
 * as one list of lines. InitRecordList has to run first: the other two methods only read the
 * stored list, which is empty until then.
 */
using Cacheproto;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>The history of wars, newest first. It contains the wars in the server's log and those that are still running.</summary>
public sealed class LocalWorldWarRecordData
{
    private List<WarRecord> recordList = [];

    public static LocalWorldWarRecordData Instance { get; } = new();

    public List<WarRecord> InitRecordList(SCGetWorldWarLog log)
    {
        var current = WorldData.Instance.WorldWars.Values.Where(static war => war.IsBetweenCities)
            .Select(static war => new WarRecord(war.DeclareTime, war.Force1, war.Force2, war.City1, war.City2, war.GuildName, war.GuildName));
        // DistinctBy keeps one entry per Uid, so a war that is logged twice isn't listed twice.
        // Sorting comes last, so that running and logged wars are mixed by time.
        return recordList = [.. log.Warinfos.DistinctBy(static war => war.Uid).SelectMany(LinesOf).Concat(current).OrderByDescending(static line => line.recordTime)];
    }

    public List<WarRecord> GetTodayRecord() => recordList.FindAll(static line => line.isToday);

    public List<string> SerializeToString() => recordList.ConvertAll(static line => line.SerializeToString());

    private static IEnumerable<WarRecord> LinesOf(WarInfo war)
    {
        var declared = new WarRecord(
            war.Starttime, (int)war.Force1, (int)war.Force2, (int)war.City1, (int)war.City2, war.Guildname.ToStringUtf8(), war.DefenseGuildname.ToStringUtf8());
        yield return declared;
        // A win by Force1 adds a second line, dated at the end of the war: start 100 and end 900
        // give lines at 100 and 900, the latter marked as a capture. Without a Scene the
        // comparison is false, and only the declaration is listed.
        if (war.Scene?.Resulttype == (uint)WorldWarResult.Force1Win)
            yield return declared with { recordTime = war.Endtime, IsCapture = true };
    }
}
