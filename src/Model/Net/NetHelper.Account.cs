/*
 * Builds the requests that take a player from signing in to entering the game, and those for the
 * player's attributes, name and guide progress. The sign-in steps and both ways into the game use
 * SendAndListen, which gets Login or Game as its target and a callback for a NetMessage. The later
 * requests use send, which takes no callback here, except for reqExecServerCommand, which uses
 * Call and gets a NetRpc back. Optional texts are replaced by an empty string when null, because
 * the string setters of protobuf messages throw on null.
 */
using Hufu.Protocol;
using Hufu.Tables;
using Loginproto;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.Game.Net;

/// <content>Requests for signing in, entering the game and the player's own data.</content>
public static partial class NetHelper
{
    public static void reqThirdPartyLogin(
        int source, int platform, string? sourceNumber, string? session, string? advertisingId, string? sourceParameters, Action<NetMessage>? callback) =>
        SendAndListen(Login, MessageId.ReqThirdPartyLogin, new cs_session_login
        {
            Source = (uint)source,
            Platform = (uint)platform,
            SourceNumber = sourceNumber ?? "",
            Session = session ?? "",
            Aaid = advertisingId ?? "",
            SourceParams = sourceParameters ?? "",
        }, callback);

    /// <summary>
    /// Short form for callers without an advertising id or source parameters: the nulls become
    /// empty strings in the longer overload.
    /// </summary>
    public static void reqThirdPartyLogin(int source, int platform, string? sourceNumber, string? session, Action<NetMessage>? callback) =>
        reqThirdPartyLogin(source, platform, sourceNumber, session, null, null, callback);

    /// <summary>
    /// The device model is sent in the field DeviceType, as in reqEnterGame.
    /// </summary>
    public static void reqCreateRole(int serverId, string? device, string? deviceModel, string? language, Action<NetMessage>? callback) =>
        SendAndListen(Login, MessageId.ReqCreateUser, new cs_create_role
        {
            ServerId = (uint)serverId,
            Device = device ?? "",
            DeviceType = deviceModel ?? "",
            Language = language ?? "",
        }, callback);

    public static void reqInheritAccount(string? inheritCode, Action<NetMessage>? callback) =>
        SendAndListen(Login, MessageId.CSInheritAccount, new cs_inherit_account { InheritCode = inheritCode ?? "" }, callback);

    /// <summary>
    /// Sends two server ids, which may differ. Both are plain int parameters, so swapping them
    /// compiles without a warning.
    /// </summary>
    public static void reqGameServerInfo(int serverId, int originalServerId, Action<NetMessage>? callback) =>
        SendAndListen(Login, MessageId.ReqOnlineInfo, new cs_get_online_info
        {
            ServerId = (uint)serverId,
            OriginalServerId = (uint)originalServerId,
        }, callback);

    /// <summary>
    /// Goes to Game, unlike the sign-in requests before it, so it repeats the source, the session
    /// and the device data instead of referring to an earlier request. The advertising id is called
    /// AdvId here but Aaid in cs_session_login.
    /// </summary>
    public static void reqEnterGame(
        int source, int platformId, int serverId, int userId, string? sourceNumber, string? session, string? advertisingId,
        string? device, string? deviceModel, string? language, string? sourceParameters, Action<NetMessage>? callback) =>
        SendAndListen(Game, MessageId.ReqEnterGame, new cs_enter_srv
        {
            Source = (uint)source,
            PlatformId = (uint)platformId,
            ServerId = (uint)serverId,
            Userid = (uint)userId,
            SourceNumber = sourceNumber ?? "",
            Session = session ?? "",
            AdvId = advertisingId ?? "",
            Device = device ?? "",
            DeviceType = deviceModel ?? "",
            Language = language ?? "",
            SourceParams = sourceParameters ?? "",
        }, callback);

    /// <summary>
    /// Needs only the user id and the session, while reqEnterGame also sends the server, platform
    /// and device.
    /// </summary>
    public static void reqReLogin(int userId, string? session, Action<NetMessage>? callback) =>
        SendAndListen(Game, MessageId.CSReLogin, new cs_relogin { Userid = (uint)userId, Session = session ?? "" }, callback);

    public static void reqSetSexAndNick(string? firstName, string? lastName, string? secondName, SexType sex, uint icon) =>
        send(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick
        {
            FirstName = firstName ?? "",
            LastName = lastName ?? "",
            SecondName = secondName ?? "",
            Sex = (uint)sex,
            Icon = icon,
        });

    /// <param name="keys">Keys from <see cref="USER_ATTR"/>.</param>
    public static void reqGetUserAttr(params uint[] keys) => send(MessageId.CSGetUserAttr, new CSGetUserAttr { Key = { keys } });

    /// <summary>
    /// Overload for signed keys, such as the range that reqGetActiveAttr computes; Numbers converts
    /// them for the Key field.
    /// </summary>
    public static void reqGetUserAttr(IEnumerable<int> keys) => send(MessageId.CSGetUserAttr, new CSGetUserAttr { Key = { Numbers(keys) } });

    /// <summary>Asks the server which of today's arena awards the player has claimed.</summary>
    public static void reqGetActiveAttr()
    {
        // The two constants are the first and last key of one unbroken range, and both ends are
        // included. That is why the count needs the + 1: keys 10 to 14 would be 14 - 10 + 1 = 5
        // keys, and without it the last would be missing. A new award key must lie between the two
        // to be asked for.
        const int first = (int)USER_ATTR.SVR_DAY_ARENA_SCORE_AWARD_S;
        const int last = (int)USER_ATTR.SVR_DAY_ARENA_SCORE_AWARD_E;
        reqGetUserAttr(Enumerable.Range(first, last - first + 1));
    }

    /// <summary>
    /// The message takes a list of attributes, but this method always fills it with one, so
    /// changing several attributes takes several calls.
    /// </summary>
    public static void setClientAttr(uint key, uint value) =>
        send(MessageId.CSUpdateUserAttrsForCli, new CSUpdateUserAttrsForCli
        {
            Attrs = new UserAttrs { Attr = { new UserAttr { Key = key, Value = value } } },
        });

    public static void reqBuyUserAttr() => send(MessageId.CSBuyUserAttr);

    public static void setNewGuide(int stepId, int extraData) =>
        send(MessageId.SetNewGuide, new SetNewGuide { Step = (uint)stepId, AddData = (uint)extraData });

    public static void reqExecServerCommand(string? command, Action<NetRpc>? callback) =>
        Call(Game, MessageId.CSGmCommandReq, new CSGmCommandReq { Command = command ?? "" }, callback);
}
