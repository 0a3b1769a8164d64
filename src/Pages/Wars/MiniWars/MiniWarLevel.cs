using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>A level of the mini wars, with the player's results.</summary>
/// <param name="IsOpen">Whether the player has won the previous level.</param>
public sealed record MiniWarLevel(RaidPeripheryLevelData Row, LittleWarPoint Record, bool IsOpen)
{
    public int WinsLeft => Math.Max(0, Row.DayMax - (int)Record.Dayfinishnum);

    /// <summary>Returns the levels of all chapters in order.</summary>
    public static List<MiniWarLevel> All(LittleWarInfoAck progress)
    {
        var levels = new List<MiniWarLevel>();
        foreach (var chapter in RaidPeripheryChapterTable.Instance)
        {
            foreach (var row in chapter.PointIDs.Select(id => RaidPeripheryLevelTable.Instance.findByIdACid(id, chapter.ID)).OfType<RaidPeripheryLevelData>())
            {
                var record = progress.Points.LastOrDefault(point => point.Cid == chapter.ID && point.Pid == row.ID) ?? new LittleWarPoint();
                levels.Add(new MiniWarLevel(row, record, levels is not [.., { Record.Finishnum: 0 }]));
            }
        }

        return levels;
    }
}
