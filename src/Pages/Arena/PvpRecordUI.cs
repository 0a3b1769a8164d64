/*
 * Sorts the records by time, keeps the newest 20 and opens a row for each; the array fixes that
 * order before the rows index into it.
 */
using Hufu.Engine;
using Shareproto;

namespace Hufu.Pages.Arena;

/// <summary>The player's latest fights in the arena, newest first.</summary>
public sealed class PvpRecordUI : ArenaPanel
{
    private const int MAX_RECORD_NUM = 20;

    public Node NoRecords;

    public void InitPanel(IEnumerable<ArenaRecordInfo> all)
    {
        var records = all.OrderByDescending(static record => record.Time).Take(MAX_RECORD_NUM).ToArray();
        NoRecords.Active = records.Length == 0;
        Open<PvpRecordEntry>(records.Length, (row, i) => row.InitData(records[i]));
    }
}
