namespace Hufu.Tables;

public static partial class PlayerPlayerTableCustom
{
    /// <summary>The shortest kill streak that is reported.</summary>
    public static int getMinReportKillNum(this PlayerWorldWarKillReportTable table)
    {
        var min = int.MaxValue;
        foreach (var row in table)
            min = Math.Min(min, row.Num);
        return min;
    }

    /// <summary>The report whose mark a streak of kills wears: the last one in the file that it reaches.</summary>
    public static PlayerWorldWarKillReportData? getReportKillEffectData(this PlayerWorldWarKillReportTable table, int num)
    {
        PlayerWorldWarKillReportData? reached = null;
        foreach (var row in table)
        {
            if (row.Num <= num && row.Icon.Length > 0)
                reached = row;
        }

        return reached;
    }
}
