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

/// <content>The activities that the server offers, such as exchanges and battle passes, and the player's progress in them. Some types of activities
/// also have details. These are additional data about the player, which the game requests separately.</content>
public sealed partial class PlayerData
{
    private static readonly NewActivityType[] detailedActivities =
    [
        NewActivityType.NewExchange, NewActivityType.BattlePass, NewActivityType.Card, NewActivityType.FirstRecharge, NewActivityType.OldMen,
    ];

    public Notice<List<NewActivityCfgData>> OnChangeNewActivityConfigDatas { get; } = new();

    public Notice<List<NewActivityUserSimpleData>> OnChangeNewActivityUserDatas { get; } = new();

    public Notice<NewActivityUserDetailAck?> OnChangeNewActivityOneDetail { get; } = new();

    /// <summary>The activities. Until the server has sent them, these are the activities that were saved when the game last ran.</summary>
    public List<NewActivityCfgData> NewActivityConfigDatas { get; set; } = [];

    public List<NewActivityUserSimpleData> NewActivityUserDatas { get; private set; } = [];

    public List<NewActivityUserDetail> NewActivityUserDetailDatas { get; } = [];

    /// <summary>
    /// Requests details about the player's activities, for example their progress. Skips the types of activities that have no details.
    /// </summary>
    public void GetSomeUserData() => NetHelper.send(MessageId.NewActivityUserDetailReq, new NewActivityUserDetailReq
    {
        Ids = { NewActivityConfigDatas.Where(static activity => detailedActivities.Contains(activity.Type)).Select(static activity => activity.Id) },
    });

    public NewActivityCfgData? CheckOneNewActivityDataByType(NewActivityType type) =>
        NewActivityConfigDatas.Find(activity => activity.Type == type);

    /// <summary>Returns the player's progress in an activity of this type. Null if the server hasn't sent the activity's details.</summary>
    public NewActivityUserSimpleData? CheckOneNewActivityUserSimpleDataByType(NewActivityType type)
    {
        // Use loops instead of LINQ: the world map calls this all the time, so it must not allocate memory.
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

    /// <summary>Returns whether an activity of this type is running now.</summary>
    public bool CheckOneNewActivityInOpenTime(NewActivityType type)
    {
        var now = Util.UnixNow;
        return DetailsOf(type).Any(detail => UserDataOf(detail.Data.Id) is { } user && user.Starttime < now && now < user.Endatime);
    }

    /// <summary>Returns whether the player can still get the award for their first recharge.</summary>
    public bool IsOpenMSXTActivity() => DetailsOf(NewActivityType.FirstRecharge).Any(static detail =>
        ParseActivity<NewActivityFirstRechargeData>(detail.Datajsonstr) is { Id: 0 });

    /// <summary>Deletes the saved preferences of activities that no longer exist.</summary>
    public void ClearNewActivityPlayerPrefs()
    {
        foreach (var text in Preferences.GetText(Const.NewActivityMenu.NEWACTIVITY_PLAYERPREFS_VALUE).Split('_'))
        {
            if (uint.TryParse(text, out var id) && UserDataOf(id) == null)
                Preferences.Delete(Const.NewActivityMenu.SET_PLAYERPREFS_VALUE + text);
        }
    }

    /// <summary>Parses JSON from the server. If it is invalid, logs an error and returns null.</summary>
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
