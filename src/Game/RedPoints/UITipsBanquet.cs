using System.Globalization;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Decides whether the banquet button has a red dot.</summary>
public sealed class UITipsBanquet
{
    private readonly int placesForBanquets = PlayerCommonDataTable.Instance is { NumRows: > 0 } table ? table.random().MaxBanquet : 0;
    private List<LocalPropData> invitations = [];

    /// <summary>Whether the player has opened the list of banquets since the last login. If so, the banquet button has no red dot.</summary>
    public bool AlreadyShowBanquetPanel { get; set; }

    public void UpdateBanquetTips() => invitations = Player.GetPropListOfType(ItemType.ITEM_BANQUET_APPLICATION);

    public bool GetBanquetTips()
    {
        if (AlreadyShowBanquetPanel || Player.FuncOpenData.GetFuncState(FunctionType.BANQUET) != FuncOpenState.OPENED)
            return false;
        var banquets = Player.GetBanquetList();
        var unfinished = banquets.Count(static banquet =>
            banquet.Heroes.Exists(static hero => !hero.Got) && BanquetBanquetTable.Instance.findById(banquet.BanquetId) is { IsTitleRank: true });
        var seen = KeepExisting("_BanquetInfo");
        KeepExisting("_BanquetEnterInfo");
        var canOpenBanquet = invitations.Count > 0 && banquets.Count - unfinished < placesForBanquets;
        var hasUnseenBanquet = unfinished > seen;
        return canOpenBanquet || hasUnseenBanquet;
    }

    /// <summary>
    /// Removes finished banquets from a list that is stored on this machine. Returns the number of banquets that remain in the list.
    /// </summary>
    /// <param name="list">Name of the list. Each player has their own list with this name.</param>
    private static int KeepExisting(string list)
    {
        var key = Player.PlayerId.ToString(CultureInfo.InvariantCulture) + list;
        if (!Preferences.Has(key))
            return 0;
        var stored = Preferences.GetText(key);
        var kept = "";
        var count = 0;
        foreach (var piece in stored.Split(';'))
        {
            if (!ulong.TryParse(piece, NumberStyles.None, CultureInfo.InvariantCulture, out var uid) || Player.GetBanquetByUid(uid) == null)
                continue;
            kept += $"{piece};";
            count++;
        }

        if (kept != stored)
            Preferences.Set(key, kept);
        return count;
    }
}
