using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityId;

namespace Hufu.Game.RedPoints;

/// <summary>
/// Decides which activities have a red dot, and notifies the pages when this has changed. There is a check for each <see cref="ActivityTip"/>.
/// </summary>
public sealed partial class UITipsActive
{
    private const string ReminderKey = "UITipsActiveKey2";
    private const int NoActivity = -1;

    /// <summary>The keys are the ids of red dots (see <see cref="ActivityTip"/>). The values are the ids of their activities.</summary>
    private static readonly Dictionary<int, int> switches = new()
    {
        [1] = 41, [2] = 40, [3] = 1, [4] = 4, [5] = 50, [6] = 51, [7] = 6, [8] = 11, [9] = 3, [10] = 43, [11] = 7, [12] = 8, [13] = 9,
        [14] = 39, [15] = 54, [16] = 53, [17] = 10, [25] = 12, [26] = 14, [27] = 44, [28] = 46, [29] = 48, [30] = 45, [31] = 17, [32] = 18,
        [33] = 19, [35] = 29, [36] = 30, [37] = 31, [38] = 24, [39] = 25, [40] = 26, [41] = 28, [42] = 27, [43] = 23, [44] = 21, [45] = 22,
        [49] = 49, [50] = 53, [51] = 54, [52] = 55, [53] = 56, [54] = 63, [55] = 60, [56] = 61, [57] = 62, [58] = 64, [59] = 65, [60] = 66,
        [61] = 67, [62] = 59, [67] = 68, [68] = 69, [69] = 70, [70] = 71,
    };

    private readonly HashSet<int> lit = [];

    /// <summary>
    /// Ids of the gift bags and battle passes that the player has opened since the program started. They no longer have a red dot. The C# code only
    /// reads this list. The ids must be added by Lua scripts.
    /// </summary>
    public static List<int> OnClickAct { get; } = [];

    public bool IsAnyActivityTips => lit.Count > 0;

    public bool AreAllTipsOffers => lit.All(ActivityTip.IsOffer);

    public bool IsSendEventToActivityPanel { get; private set; }

    public static int GetActivityIdByIndex(int tipMapID) => switches.GetValueOrDefault(tipMapID, NoActivity);

    /// <summary>Returns true once a day, to remind the player of the activities.</summary>
    public static bool GetActiveMiniTips()
    {
        var today = DateOnly.FromDateTime(Timer.Now).DayNumber;
        var isNew = today > Preferences.GetInt(ReminderKey);
        Preferences.Set(ReminderKey, today);
        return isNew;
    }

    /// <summary>Returns whether a server-defined activity has a red dot.</summary>
    public static bool NewActRedNode(int actId)
    {
        var config = Player.NewActivityConfigDatas.FindLast(activity => activity.Id == actId);
        return config != null && Player.NewActivityUserDatas.Exists(user => user.Id == actId) && config.Type switch
        {
            Shareproto.NewActivityType.NewExchange => Player.NewActivityUserDetailDatas.FindLast(detail => detail.Data?.Id == actId) is { } detail
                && UIUpdateTips.Instance.uiTipsExcAct.NewActivityRedPoint(actId, config, detail),
            Shareproto.NewActivityType.GiftBag or Shareproto.NewActivityType.BattlePass => !OnClickAct.Contains(actId),
            _ => true,
        };
    }

    /// <summary>Calls back as soon as the value of an attribute is known. Requests the value from the server if necessary.</summary>
    public static void GetAttr(uint attr, Action getAttr)
    {
        if (attr == USER_ATTR.INIT)
            return;
        if (Player.PlayerAttributeData.HasUserAttr(attr))
            getAttr();
        else
            Player.PlayerAttributeData.Ask([attr], getAttr);
    }

    /// <summary>Requests the remaining seconds of an activity. Shows the waiting page until the reply arrives.</summary>
    public static void GetActiveLeftTime(int type, Action<int> cb) =>
        Util.AskWhileWaiting(MessageId.CSGetActivityRemainTimeReq, new CSGetActivityRemainTimeReq { Id = (uint)type },
            reply => cb(reply.GetData<SCGetActivityRemainTimeAck>()?.RemianSec ?? 0));

    public bool IsHaveActivityTips() => IsAnyActivityTips;

    public bool GetActivityTipsState(int index) => lit.Contains(index);

    /// <summary>Turns a red dot on or off. It stays off if the remote configuration disables its activity.</summary>
    public void SetState(int index, bool state)
    {
        if (state && !RemoteConfig.Instance.IsActivityDisabled(GetActivityIdByIndex(index)))
            lit.Add(index);
        else
            lit.Remove(index);
    }

    /// <summary>
    /// Notifies the main screen and the page with the activities that red dots have changed. The main screen isn't notified while the red dots of all
    /// activities are being updated, because it gets a single notification at the end of the update. The page with the activities is only notified if
    /// <see cref="IsSendEventToActivityPanel"/> is true.
    /// </summary>
    public void SendEvent()
    {
        if (!IsGetAllActivityLeftTimes)
            MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        if (IsSendEventToActivityPanel)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ACTIVITY_PANEL_BTNTIPS_UPDATE);
    }

    private static uint Value(long key) => Player.PlayerAttributeData.GetUserAttrValue(key);

    /// <summary>Returns how much money the player has paid, converted to the player's currency.</summary>
    /// <param name="key">Key of the player attribute that stores the amount, for example the largest payment of the day.</param>
    private static int Paid(uint key) => Util.GetRushNumber((int)Value(key));

    private static string? Parameter(ActivityParameter name) => ParameterActivityTable.Instance.findByName(name)?.Value;

    /// <summary>Returns whether the player can claim an award of an activity. Each stage of the activity has one award.</summary>
    /// <param name="needs">The progress that each stage requires.</param>
    /// <param name="count">The player's progress.</param>
    /// <param name="taken">Bit mask of the stages whose awards the player has already claimed.</param>
    private static bool IsDue(IEnumerable<int> needs, long count, uint taken) =>
        needs.Index().Any(stage => stage.Item <= count && !ActivityHelper.IsTaken(taken, stage.Index));

    private static IEnumerable<int> Needs(List<ActivityStage> stages) => stages.Select(static stage => stage.Need);

    /// <summary>
    /// Sends a request without making the player wait. After an error, <paramref name="use"/> isn't called, so the red dot stays as it was.
    /// </summary>
    private static void Ask<TReply>(MessageId type, IMessage? request, Action<TReply> use, bool showsError = false)
        where TReply : class, IMessage, new() => NetHelper.send(NetRpc.Create(type, request, (NetMessage reply) =>
    {
        if ((showsError ? Util.CheckError(reply) : reply.Error) == ErrorCode.NoError)
            use(reply.GetData<TReply>() ?? new TReply());
    }));

    private static void AskLeftTime(int activity, Action<int> use) => Ask(
        MessageId.CSGetActivityRemainTimeReq, new CSGetActivityRemainTimeReq { Id = (uint)activity }, (SCGetActivityRemainTimeAck left) => use(left.RemianSec));

    private void Tell(int tip, bool state)
    {
        SetState(tip, state);
        SendEvent();
    }

    /// <summary>
    /// Turns the red dot of an activity on or off. The dot is only turned on while the activity is running. If the client doesn't know whether the
    /// activity is running, it asks the server first.
    /// </summary>
    private void TellIfRunning(int tip, int activity, bool isDue)
    {
        if (!isDue || GetLiveTime(activity) != null)
            Tell(tip, isDue);
        else if (activity is ActivityChuJiangId or ActivityCampBaseId)
            GetActiveLeftTime(activity, seconds => Tell(tip, seconds > 0));
        else
            AskLeftTime(activity, seconds => Tell(tip, seconds > 0));
    }
}
