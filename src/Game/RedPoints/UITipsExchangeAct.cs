using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.RedPoints;

/// <summary>Red dots for activities in which the player can exchange items for awards.</summary>
public sealed class UITipsExchangeAct
{
    private const int New = -1;
    private const int Raised = 1;

    public bool GetExchangeActRedpointById(int activityId, ReqExChangeTimesAck? reply)
    {
        var pool = ExchangeActivityPoolTable.Instance.findById(activityId).FirstOrDefault(pool =>
            GetExcActRedPointState(activityId, pool.ID) is New or Raised && IsOpen(pool, TimesLeft(pool, reply)));
        if (pool == null)
            return false;
        SetExcActRedPointState(activityId, pool.ID, Raised);
        return true;
    }

    public int GetExcActRedPointState(int activityId, int poolId) => Preferences.GetInt(KeyOf(activityId, poolId), New);

    public void SetExcActRedPointState(int activityId, int poolId, int state) => Preferences.Set(KeyOf(activityId, poolId), state);

    /// <summary>
    /// Returns whether to show a red dot for an exchange activity. The dot appears if the player can now make at least one of the activity's marked
    /// exchanges. The ids of the marked exchanges are read from the saved preferences.
    /// </summary>
    public bool NewActivityRedPoint(int activityId, NewActivityCfgData configData, NewActivityUserDetail userDetail)
    {
        var marked = Preferences.GetText(Const.NewActivityMenu.SET_PLAYERPREFS_VALUE + activityId.ToString(CultureInfo.InvariantCulture))
            .Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (marked.Length == 0)
            return false;
        var offers = MessageJson.Read<NewActivityExchangeCfg>(configData.Cfgjsonstr).Items;
        return MessageJson.Read<NewActivityExchangeData>(userDetail.Datajsonstr).Items.Any(done =>
            marked.Contains(done.Idx.ToString(CultureInfo.InvariantCulture))
            && offers.LastOrDefault(offer => offer.Idx == done.Idx) is { } offer
            && IsReached((int)offer.Minlv, (int)offer.Rank) && done.Num < offer.Maxnum
            && offer.Items.All(static item => Util.GetNumIsEnough((int)item.Type, (int)item.Id, (int)item.Num)));
    }

    private static string KeyOf(int activityId, int poolId) =>
        string.Create(CultureInfo.InvariantCulture, $"{Player.PlayerId}Exc_Act+{activityId}/{poolId}");

    private static int TimesLeft(ExchangeActivityPoolData pool, ReqExChangeTimesAck? reply) =>
        (int?)reply?.Extimes.FirstOrDefault(times => times.Poolid == pool.ID)?.Times ?? pool.LimitTimes;

    private static bool IsOpen(ExchangeActivityPoolData pool, int times) =>
        times != 0 && IsReached(pool.PlayerLevel, pool.RankLevel) && pool.Items.Split('|').All(static price => HasEnough(Util.GetListData(price)));

    /// <summary>
    /// Returns whether the player has reached the level or the rank that an offer requires. One of the two is enough. If the offer requires neither,
    /// returns false, so that the offer gets no red dot.
    /// </summary>
    private static bool IsReached(int level, int rank) =>
        (level > 0 && Player.PlayerLevel >= level) || (rank > 0 && Player.RankId >= rank);

    private static bool HasEnough(List<int> price) => price is [var type, var id, var number, ..] && Util.GetNumIsEnough(type, id, number);
}
