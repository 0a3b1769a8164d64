using Hufu.Game.Core;
using Shareproto;

namespace Hufu.Pages.Activities;

/// <summary>The battle pass: an activity that the server may offer beside the daily tasks.</summary>
internal static class BattlePass
{
    /// <summary>The pass that is running now. If several are running, the last one in the server's list.</summary>
    public static NewActivityCfgData? Running => Last(static user => user.Starttime <= Util.UnixNow && Util.UnixNow <= user.Endatime);

    /// <summary>The player's battle pass, even if it isn't running now. If there are several, the last one in the server's list.</summary>
    public static NewActivityCfgData? Joined => Last(static _ => true);

    public static bool HasAwards(NewActivityCfgData? pass) =>
        pass != null && PlayerData.ParseActivity<NewActivityBattlePassCfg>(pass.Cfgjsonstr) is { Items.Count: > 0 };

    private static NewActivityCfgData? Last(Predicate<NewActivityUserSimpleData> counts) => Player.NewActivityConfigDatas.FindLast(activity =>
        activity.Type == NewActivityType.BattlePass && Player.NewActivityUserDatas.Exists(user => user.Id == activity.Id && counts(user)));
}
