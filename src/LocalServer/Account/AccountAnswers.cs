using Hufu.LocalServer.Activities;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers about the player himself: his name, his counters, his notices, how far the tutorial has brought him.</summary>
internal static class AccountAnswers
{
    /// <summary>The blocks of keys that clients may write; all others are the server's own.</summary>
    private static readonly (uint First, uint Last)[] clientKeys =
    [
        (USER_ATTR.CLI_DAY_START_KEY, USER_ATTR.CLI_DAY_END_KEY),
        (USER_ATTR.CLI_WEEK_START_KEY, USER_ATTR.CLI_WEEK_END_KEY),
        (USER_ATTR.CLI_MONTH_START_KEY, USER_ATTR.CLI_MONTH_END_KEY),
        // Without the blocks in which the activities note what is earned and taken.
        (USER_ATTR.CLI_FOREVER_START_KEY, USER_ATTR.CLI_FOREVER_TALENTSEEK_AWARD_KEY - 1),
        (USER_ATTR.CLI_FOREVER_TALENTSEEK_END_KEY + 1, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY - 1),
        (USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_END + 1, USER_ATTR.CLI_FOREVER_END_KEY),
    ];

    [Answers(MessageId.ReqSetSexAndNick)]
    public static SetSexAndNickAck SetName(Player player, ReqSetSexAndNick request)
    {
        Refusal.Unless(request.Sex <= (uint)SexType.FEMALE, ErrorCode.WrongType);
        Naming.Name(player, request.FirstName + request.SecondName + request.LastName);
        (player.Record.Sex, player.Record.Icon) = (request.Sex, request.Icon);
        return new SetSexAndNickAck { Nick = player.Name };
    }

    [Answers(MessageId.SetNewGuide)]
    public static SetNewGuideAck FinishTutorialStep(Player player, SetNewGuide report)
    {
        GuideRows.Finish(player, report.Step, report.AddData);
        return new SetNewGuideAck { Step = report.Step };
    }

    /// <summary>A key that was never written reads 0; the client waits for the record, however little is in it.</summary>
    [Answers(MessageId.CSGetUserAttr)]
    public static SCGetUserAttrAck ReadAttributes(Player player, CSGetUserAttr request)
    {
        if (request.Key.Contains(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME))
            player.Get<OnlineTime>().Tell();
        var known = player.Get<RulerAttributes>().All;
        return new SCGetUserAttrAck { Userattrs = new UserAttrs { Attr = { request.Key.Select(key => known.Find(key) ?? new UserAttr { Key = key }) } } };
    }

    [Answers(MessageId.CSUpdateUserAttrsForCli)]
    public static SCUpdateUserAttrsForCliAck WriteAttributes(Player player, CSUpdateUserAttrsForCli request)
    {
        var written = request.Attrs ?? new UserAttrs();
        Refusal.Unless(written.Attr.All(attribute => IsClientKey(attribute.Key)), ErrorCode.InvalidPrivilege);
        foreach (var attribute in written.Attr)
            player.SetAttribute(attribute.Key, attribute.Value);
        return new SCUpdateUserAttrsForCliAck { Attrs = written };
    }

    [Answers(MessageId.ReqGetPushSet)]
    public static ReqPushSet ReadNotices(Player player) =>
        new() { Pushset = { player.Get<NoticeSwitches>().ByKind.Select(notice => new PushSet { Id = notice.Key, OnOff = notice.Value }) } };

    [Answers(MessageId.ReqPushSet)]
    public static void SwitchNotices(Player player, ReqPushSet request)
    {
        foreach (var notice in request.Pushset)
            player.Get<NoticeSwitches>().ByKind[notice.Id] = notice.OnOff;
    }

    private static bool IsClientKey(uint key) => clientKeys.Any(block => key >= block.First && key <= block.Last);
}
