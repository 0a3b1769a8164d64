/*
 * Reads and changes a player's own data for requests sent from inside the game. Each method is
 * tied to a message id by its attribute and gets the player whose connection sent the request. The
 * class keeps no state: everything lives in the player's record or in parts fetched with Get, and
 * the tutorial and naming rules are left to GuideRows and Naming.
 */
using Hufu.LocalServer.Activities;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers requests about the player: name, attributes, notice settings and progress in the tutorial.</summary>
internal static class AccountAnswers
{
    [Answers(MessageId.ReqSetSexAndNick)]
    public static SetSexAndNickAck SetName(Player player, ReqSetSexAndNick request)
    {
        // Comes first, so a refused request changes neither name nor icon. Sex is unsigned and
        // needs only an upper bound.
        Refusal.Unless(request.Sex <= (uint)SexType.FEMALE, ErrorCode.WrongType);
        Naming.Name(player, request.FirstName + request.SecondName + request.LastName);
        player.Record.Sex = request.Sex;
        player.Record.Icon = request.Icon;
        return new SetSexAndNickAck { Nick = player.Name };
    }

    [Answers(MessageId.SetNewGuide)]
    public static SetNewGuideAck FinishTutorialStep(Player player, SetNewGuide report)
    {
        // A step that is already done is ignored but still confirmed, so a repeated report does no
        // harm. A step outside the player's track is refused.
        GuideRows.Finish(player, report.Step, report.AddData);
        return new SetNewGuideAck { Step = report.Step };
    }

    /// <summary>Returns 0 for attributes that were never written, because the client expects a value for each requested key.</summary>
    [Answers(MessageId.CSGetUserAttr)]
    public static SCGetUserAttrAck ReadAttributes(Player player, CSGetUserAttr request)
    {
        // Must run before the attributes are read below, so that the reply includes whatever it
        // writes.
        if (request.Key.Contains(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME))
            player.Get<OnlineTime>().Tell();
        var known = player.Get<RulerAttributes>().All;
        return new SCGetUserAttrAck { Userattrs = new UserAttrs { Attr = { request.Key.Select(key => known.Find(key) ?? new UserAttr { Key = key }) } } };
    }

    [Answers(MessageId.CSUpdateUserAttrsForCli)]
    public static SCUpdateUserAttrsForCliAck WriteAttributes(Player player, CSUpdateUserAttrsForCli request)
    {
        // Attrs is null if the client left the field out; the reply then carries an empty set.
        var written = request.Attrs ?? new UserAttrs();
        foreach (var attribute in written.Attr)
            player.Get<RulerAttributes>().Write(attribute.Key, attribute.Value);
        return new SCUpdateUserAttrsForCliAck { Attrs = written };
    }

    [Answers(MessageId.ReqGetPushSet)]
    public static ReqPushSet ReadNotices(Player player) =>
        new() { Pushset = { player.Get<NoticeSwitches>().ByKind.Select(notice => new PushSet { Id = notice.Key, OnOff = notice.Value }) } };

    [Answers(MessageId.ReqPushSet)]
    public static void SwitchNotices(Player player, ReqPushSet request)
    {
        // Kinds that the request doesn't mention keep their setting. If a kind occurs twice, the
        // last entry counts.
        foreach (var notice in request.Pushset)
            player.Get<NoticeSwitches>().ByKind[notice.Id] = notice.OnOff;
    }
}
