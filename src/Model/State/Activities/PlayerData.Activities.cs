using System.Text;
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>
/// The activities that the server configures: how each is set up, how the player stands in it, and the details of those kinds
/// that have any.
/// </content>
public sealed partial class PlayerData
{
    private static readonly NewActivityType[] detailedActivities =
    [
        NewActivityType.NewExchange, NewActivityType.BattlePass, NewActivityType.Card, NewActivityType.FirstRecharge, NewActivityType.OldMen,
    ];

    public Notice<List<NewActivityCfgData>> OnChangeNewActivityConfigDatas { get; } = new();

    public Notice<List<NewActivityUserSimpleData>> OnChangeNewActivityUserDatas { get; } = new();

    public Notice<NewActivityUserDetailAck?> OnChangeNewActivityOneDetail { get; } = new();

    /// <summary>The activities; at world entry those that the last run knew.</summary>
    public List<NewActivityCfgData> NewActivityConfigDatas { get; set; } = [];

    public List<NewActivityUserSimpleData> NewActivityUserDatas { get; private set; } = [];

    public List<NewActivityUserDetail> NewActivityUserDetailDatas { get; } = [];

    /// <summary>Asks for the details of all activities that have any.</summary>
    public void GetSomeUserData() => NetHelper.send(MessageId.NewActivityUserDetailReq, new NewActivityUserDetailReq
    {
        Ids = { NewActivityConfigDatas.Where(static activity => detailedActivities.Contains(activity.Type)).Select(static activity => activity.Id) },
    });

    public NewActivityCfgData? CheckOneNewActivityDataByType(NewActivityType type) =>
        NewActivityConfigDatas.Find(activity => activity.Type == type);

    /// <summary>How the player stands in the first activity of the kind whose details are known.</summary>
    public NewActivityUserSimpleData? CheckOneNewActivityUserSimpleDataByType(NewActivityType type)
    {
        // The world asks by the clock, so this allocates nothing.
        foreach (var activity in NewActivityConfigDatas)
        {
            foreach (var detail in NewActivityUserDetailDatas)
            {
                if (activity.Type == type && detail.Data?.Id == activity.Id)
                    return UserDataOf(activity.Id);
            }
        }

        return null;
    }

    /// <summary>An activity of the kind runs now.</summary>
    public bool CheckOneNewActivityInOpenTime(NewActivityType type)
    {
        var now = Util.UnixNow;
        return DetailsOf(type).Any(detail => UserDataOf(detail.Data.Id) is { } user && user.Starttime < now && now < user.Endatime);
    }

    /// <summary>An activity for the first recharge waits for one.</summary>
    public bool IsOpenMSXTActivity() => DetailsOf(NewActivityType.FirstRecharge).Any(static detail =>
        ParseActivity<NewActivityFirstRechargeData>(detail.Datajsonstr) is { Id: 0 });

    /// <summary>Drops what pages have saved of activities that are gone.</summary>
    public void ClearNewActivityPlayerPrefs()
    {
        foreach (var text in Preferences.GetText(Const.NewActivityMenu.NEWACTIVITY_PLAYERPREFS_VALUE).Split('_'))
        {
            if (uint.TryParse(text, out var id) && UserDataOf(id) == null)
                Preferences.Delete(Const.NewActivityMenu.SET_PLAYERPREFS_VALUE + text);
        }
    }

    /// <summary>Reads what the server has sent as JSON; null, with an error in the log, when it can't be read.</summary>
    public static TMessage? ParseActivity<TMessage>(string json)
        where TMessage : class, IMessage, new()
    {
        try
        {
            return MessageJson.Read<TMessage>(json);
        }
        catch (InvalidDataException fault)
        {
            Log.Error(fault);
            return null;
        }
    }

    private static void Put<TItem>(List<TItem> items, Predicate<TItem> isSame, TItem item)
    {
        var place = items.FindIndex(isSame);
        if (place >= 0)
            items[place] = item;
        else
            items.Add(item);
    }

    private NewActivityUserSimpleData? UserDataOf(uint activityId)
    {
        foreach (var user in NewActivityUserDatas)
        {
            if (user.Id == activityId)
                return user;
        }

        return null;
    }

    private IEnumerable<NewActivityUserDetail> DetailsOf(NewActivityType type) => NewActivityConfigDatas
        .Where(activity => activity.Type == type)
        .SelectMany(activity => NewActivityUserDetailDatas.Where(detail => detail.Data?.Id == activity.Id));

    private void OnNewActivityConfigData(NetMessage message)
    {
        if (Util.BodyOf<NewActivityCfgAckCompress>(message) is not { } reply)
            return;
        foreach (var text in reply.Cps)
        {
            if (ParseActivity<NewActivityCfgAck>(text.ToString(Encoding.UTF8)) is { } configuration)
                TakeActivity(configuration);
        }

        NewActivityConfigDatas.RemoveAll(activity => reply.Delids.Contains(activity.Id));
        GetSomeUserData();
        OnChangeNewActivityConfigDatas.Raise(NewActivityConfigDatas);
        ServerConfigData.SaveNewActivityData(NewActivityConfigDatas);
    }

    private void TakeActivity(NewActivityCfgAck configuration)
    {
        foreach (var item in configuration.Ccfg)
            ServerConfigData.AddConfigData(item);
        ServerConfigData.ReadDataAndWrite(configuration.Ccfg);
        if (configuration.Ncfg is { } activity)
            Put(NewActivityConfigDatas, known => known.Id == activity.Id, activity);
    }

    private void OnNewActivityUserData(NetMessage message)
    {
        if (Util.BodyOf<NewActivityUserDataAck>(message) is not { } reply)
            return;
        NewActivityUserDatas = [.. reply.Datas];
        OnChangeNewActivityUserDatas.Raise(NewActivityUserDatas);
        ClearNewActivityPlayerPrefs();
    }

    private void OnNewActivityDetailAck(NetMessage message)
    {
        if (Util.BodyOf<NewActivityUserDetailAck>(message) is not { } reply)
            return;
        foreach (var detail in reply.Details)
        {
            if (detail.Data is not { } user)
                continue;
            Put(NewActivityUserDetailDatas, known => known.Data.Id == user.Id, detail);
            var place = NewActivityUserDatas.FindIndex(known => known.Id == user.Id);
            if (place >= 0)
                NewActivityUserDatas[place] = user;
        }

        OnChangeNewActivityOneDetail.Raise(reply);
    }
}
