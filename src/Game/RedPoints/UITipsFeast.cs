using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.RedPoints;

/// <summary>
/// Data about the hero draw, in which players recruit heroes at random. For example, the time until the next free draw. Also decides whether the
/// button for the hero draw has a red dot. Other names for the hero draw in the code are "feast" and "raffle".
/// </summary>
public sealed class UITipsFeast
{
    private readonly Dictionary<int, Countdown> freeDraws = [];
    private readonly Dictionary<int, Countdown> closings = [];
    private readonly Dictionary<int, int> draws = [];
    private readonly Dictionary<int, int> singleDraws = [];
    private Action? refreshed;

    /// <summary>
    /// Id of the hero pool that is open to players of all countries. A pool is a group of heroes from which the player can recruit at random.
    /// </summary>
    public int mWorldPoolId => 1;

    /// <summary>Id of the hero pool for the player's country. Players from other countries can't use this pool.</summary>
    public int mPowerPoolId { get; private set; }

    /// <summary>Ids of the temporary hero pools. Some of them may be closed at the moment.</summary>
    public List<int> mLimitActivityId { get; } = [];

    /// <summary>Ids of the hero pools that belong to activities (temporary events) and are open now.</summary>
    public List<int> mNewActPoolIds { get; } = [];

    /// <summary>Whether the server has already sent the times of the next free hero draws.</summary>
    public bool IsKnown => freeDraws.Count > 0;

    /// <summary>
    /// Asks the server when the player's next free hero draws are, and when the temporary hero pools close. Calls the callback when both answers have
    /// arrived. Wait for the callback before you call this method again. Otherwise, the first callback is never called, and the second one is called
    /// twice.
    /// </summary>
    /// <param name="isQuiet">True to wait for the server in the background. False to show a waiting page in the meantime.</param>
    public void ShowRedPoint(Action? callback, bool isQuiet = false)
    {
        refreshed = callback;
        mNewActPoolIds.Clear();
        mLimitActivityId.Clear();
        var pools = new List<int> { mWorldPoolId };
        if (FeastPoolTable.Instance.findByTypeAFId(FeastFreeConditionType.FORCE, Player.ForceId) is { } ofForce)
            pools.Add(mPowerPoolId = ofForce.ID);
        mLimitActivityId.AddRange(FeastPoolTable.Instance.findByState(1).Select(static pool => pool.ID));
        AddPoolsOfActivities();
        pools.AddRange(mLimitActivityId);
        OnRequestRaff(pools, isQuiet);
    }

    /// <summary>
    /// Returns whether to show a red dot for recruiting random heroes. The dot is shown if the player can recruit for free or has an item to pay
    /// with.
    /// </summary>
    public bool GetFeastRedpoint() =>
        freeDraws.Values.Any(static draw => draw.Left == 0)
        || Player.GetPropListOfType(ItemType.ITEM_RAFFLE_MATERIAL).Exists(static prop => prop.Number > 0);

    /// <summary>Returns the seconds until the player's next free hero draw from a pool.</summary>
    public int GetLeftTime(int poolId) => freeDraws.GetValueOrDefault(poolId, Countdown.Of(0)).Left;

    /// <summary>Returns the seconds until a temporary hero pool closes.</summary>
    public int GetOpenTime(int poolId) => closings.GetValueOrDefault(poolId, Countdown.Of(0)).Left;

    public static void ShowFeastResult(IEnumerable<ulong> resultList, int curPoolId, bool isShowContinue) =>
        DrawResult.Show(resultList, curPoolId, isShowContinue);

    public void SetLeftTime(int poolId, int seconds) => freeDraws[poolId] = Countdown.Of(seconds);

    public void RemoveLeftTime(int poolId) => freeDraws.Remove(poolId);

    public int GetFeastTimedsById(int poolId) => draws.GetValueOrDefault(poolId);

    public void SetFeastTimes(int poolId, int times) => draws[poolId] = times;

    public int GetFeastRaffTimedsById(int poolId) => singleDraws.GetValueOrDefault(poolId);

    public void SetFeastRaffTimes(int poolId, int times) => singleDraws[poolId] = times;

    private void AddPoolsOfActivities()
    {
        foreach (var activity in Player.NewActivityConfigDatas)
        {
            if (activity.Type != NewActivityType.Feast)
                continue;
            var pool = (int)MessageJson.Read<NewActivityFeastCfg>(activity.Cfgjsonstr).Id;
            foreach (var times in Player.NewActivityUserDatas.Where(user => user.Id == activity.Id))
            {
                if (Timer.Now < Util.ConvertDateTime(times.Starttime) || Timer.Now >= Util.ConvertDateTime(times.Endtime))
                {
                    RemoveLeftTime(pool);
                    continue;
                }

                closings[pool] = Countdown.Of(int.CreateSaturating(Util.GetLeftTime(times.Endtime)));
                mNewActPoolIds.Add(pool);
                mLimitActivityId.Add(pool);
            }
        }
    }

    private void OnRequestRaff(List<int> pools, bool isQuiet)
    {
        if (!isQuiet)
            MenuHelper.ShowWaiting();
        NetHelper.send(NetRpc.Create(MessageId.ReqRaffleHeroTimes, new ReqRaffleHeroTimes { Id = { pools.Select(static id => (uint)id) } }, (NetMessage answer) =>
        {
            if (!isQuiet)
                MenuHelper.HideWaiting();
            if (Util.BodyOf<RaffleHeroTimesAck>(answer) is { } reply)
            {
                foreach (var pool in reply.Datas)
                {
                    SetFeastRaffTimes((int)pool.Id, (int)pool.OneRaffTime);
                    SetLeftTime((int)pool.Id, (int)pool.FreeRaffLeftTime);
                }
            }

            AskWhichEnded();
        }));
    }

    /// <summary>
    /// Requests the closing times of the hero pools that are open for a limited time. Leaves out pools that belong to activities, because their
    /// closing times are already known.
    /// </summary>
    private void AskWhichEnded()
    {
        var asked = mLimitActivityId.Except(mNewActPoolIds).ToList();
        NetHelper.send(NetRpc.Create(MessageId.CSGetSpecialRaffleTime, new CSGetSpecialRaffleTime { Id = { asked } }, (NetMessage answer) =>
        {
            if (answer.Error == ErrorCode.NoError && answer.GetData<SCGetSpecialRaffleTime>() is { } reply)
            {
                foreach (var (pool, left) in asked.Zip(reply.LeftTime))
                {
                    closings[pool] = Countdown.Of(left);
                    if (left < 1)
                        RemoveLeftTime(pool);
                }
            }

            refreshed?.Invoke();
        }));
    }
}
