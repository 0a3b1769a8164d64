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
/// When the pools of draws, which tables call feasts and messages raffles, give a hero for free again, and whether the player holds something
/// to draw with.
/// </summary>
public sealed class UITipsFeast
{
    private readonly Dictionary<int, Countdown> freeDraws = [];
    private readonly Dictionary<int, Countdown> closings = [];
    private readonly Dictionary<int, int> draws = [];
    private readonly Dictionary<int, int> singleDraws = [];
    private Action? refreshed;

    /// <summary>The pool that is open to everybody.</summary>
    public int mWorldPoolId => 1;

    /// <summary>The pool of the player's force.</summary>
    public int mPowerPoolId { get; private set; }

    /// <summary>The pools that are open for a time, those of activities last.</summary>
    public List<int> mLimitActivityId { get; } = [];

    /// <summary>The pools of activities that run now.</summary>
    public List<int> mNewActPoolIds { get; } = [];

    /// <summary>The server has told of the pools since the game was entered.</summary>
    public bool IsKnown => freeDraws.Count > 0;

    /// <summary>Asks the server for all pools anew and then calls back; of several refreshes at once the last one is told.</summary>
    /// <param name="isQuiet">The player goes on meanwhile.</param>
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

    /// <summary>A free draw waits, or something to draw with does.</summary>
    public bool GetFeastRedpoint() =>
        freeDraws.Values.Any(static draw => draw.Left == 0)
        || Player.GetPropListOfType(ItemType.ITEM_RAFFLE_MATERIAL).Exists(static prop => prop.Number > 0);

    /// <summary>Seconds until the pool's next free draw.</summary>
    public int GetLeftTime(int poolId) => freeDraws.GetValueOrDefault(poolId, Countdown.Of(0)).Left;

    /// <summary>Seconds for which a limited pool stays open.</summary>
    public int GetOpenTime(int poolId) => closings.GetValueOrDefault(poolId, Countdown.Of(0)).Left;

    /// <summary>As <see cref="DrawResult.Show"/>.</summary>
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

                closings[pool] = Countdown.Of((int)(Util.ConvertDateTime(times.Endtime) - Timer.Now).TotalSeconds);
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

    /// <summary>Pools of the table tell their end only to those who ask; activities carry it with them.</summary>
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
