namespace Hufu.Tables;

public static partial class PlayerPlayerTableCustom
{
    /// <summary>Returns the minimum number of consecutive kills for which the chat reports a winning streak.</summary>
    public static int getMinReportKillNum(this PlayerWorldWarKillReportTable table)
    {
        var min = int.MaxValue;
        foreach (var row in table)
            min = Math.Min(min, row.Num);
        return min;
    }

    /// <summary>Returns the row with the icon for a number of consecutive kills: the last row whose minimum number of kills is reached.</summary>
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
