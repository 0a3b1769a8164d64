/*
 * Lets the sample ruler, who leads a guild, and a second account act on each other, and checks the
 * replies, the notices pushed to the other side and the stored state. The inherited client game
 * speaks for the leader, and Enter brings in the guest. Pushed notices are read only while a
 * client waits for a reply, so Heard first sends a harmless request and then looks for the notice.
 * Tests that need days or hours move the world's time with Pass, and those that need a special
 * situation arrange it directly in the world.
 */
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Guild;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests the rights of a guild's members, and how their actions affect the others.</summary>
public sealed class GuildTests : RulerTest
{
    private const string Friend = "friend";
    /// <summary>
    /// The force of the sample guild. Enter gives it to each guest, who could otherwise belong to
    /// another force than the guild.
    /// </summary>
    private const int CountryOfGuild = 5;

    /// <summary>
    /// Sends a request each time it is read, so it shows the current state. Tests that need the
    /// earlier values keep a copy in a variable.
    /// </summary>
    private GuildInfo Guild => game.Ask<SCQuerySelfGuildInfoAck>(MessageId.CSQuerySelfGuildInfoReq, new CSQuerySelfGuildInfoReq()).GuildInfo;

    private GuildCommonData Rules => Table<GuildCommonTable>().row(0);

    /// <summary>
    /// Also asks the servers on each read, and works only while the sample ruler is in a guild.
    /// </summary>
    private List<GuildMemberInfo> Members => [.. game.Ask<SCQueryGuildMemberAck>(MessageId.CSQueryGuildMemberReq).MemberList];

    [Fact]
    public void Two_rulers_meet_in_a_guild_and_each_hears_what_the_other_does()
    {
        using var guest = Enter(Friend);
        var own = Guild;
        // A new account doesn't meet the conditions for founding a guild. The test of the lonely
        // founder has to raise level, rank and gold first.
        Assert.Equal(ErrorCode.CreateGuildLimitFail, guest.Ask(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = "Mine" }).Error);
        Assert.Equal(ErrorCode.NotInGuild, guest.Ask(MessageId.CSQueryGuildMemberReq).Error);
        // Without an invitation, joining only leaves an application, which the leader has to
        // accept. After the invitation further down, the same request joins at once.
        Assert.False(guest.Ask<SCJoinGuildAck>(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = own.GuildId }).AutoJoin);
        Heard<SCGuildApplyUpdateNtf>(game, MessageId.SCGuildApplyUpdateNtf);

        var id = test.World.Look(Friend, static ruler => ruler.Id);
        Assert.Contains(game.Ask<SCGuildApplyListAck>(MessageId.CSGuildApplyListReq).ApplyList, applicant => applicant.UserId == id);
        game.Ask<SCGuildApplyOperateAck>(MessageId.CSGuildApplyOperateReq, new CSGuildApplyOperateReq { PlayerId = id });
        Assert.Equal(own.GuildId, Heard<SCGuildAddGuildNtf>(guest, MessageId.SCGuildAddGuildNtf).GuildId);

        // An ordinary member lacks these two rights. Raising the guild's level is refused with a
        // different code, because it depends on the member's title.
        Assert.Equal([ErrorCode.GuildPrivInvalid, ErrorCode.GuildPrivInvalid], [guest.Ask(MessageId.CSGuildApplyListReq).Error, guest.Ask(MessageId.CSSetGuildAnnounceReq).Error]);
        Assert.Equal(ErrorCode.GuildTitleIsNotEnough, guest.Ask(MessageId.CSGuildLevelUpReq).Error);
        game.Ask(MessageId.CSSetGuildAnnounceReq, new CSSetGuildAnnounceReq { Annouce = "To arms", Type = GuildAnnounceType.Declare });
        Assert.Equal("To arms", Heard<SCGuildAnnounceUpdateNtf>(guest, MessageId.SCGuildAnnounceUpdateNtf).Announce);

        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSKickGuildMemberReq, new CSKickGuildMemberReq { UserId = id }).Error);
        Assert.True(Heard<SCGuildQuitGuildNtf>(guest, MessageId.SCGuildQuitGuildNtf).IsKick);
        // The guest has been dismissed, but the guild still has other members, so its leader can't
        // leave.
        Assert.Equal(ErrorCode.GuildPresidentCantQuit, game.Ask(MessageId.CSQuitGuildReq, new CSQuitGuildReq { Id = own.GuildId }).Error);

        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSGuildInviteReq, new CSGuildInviteReq { TargetUserId = id }).Error);
        Heard<SCNewGuildNtf>(guest, MessageId.SCNewGuildNtf);
        Assert.True(guest.Ask<SCJoinGuildAck>(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = own.GuildId }).AutoJoin);
        Assert.Contains(Members, member => member.Info.UserId == id && member.Info.GuildName == own.GuildName);
    }

    [Fact]
    public void A_founder_pays_and_leads_and_nobody_else_gets_the_name()
    {
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            // Takes the ruler out of the sample guild without a request, since its leader couldn't
            // simply quit.
            Membership.GuildOf(ruler).Release(ruler, isDismissed: false);
            // Without bound gold, the whole price has to come from Gold, where the test measures
            // it.
            ruler.Record.Bindgold = 0;
        });
        // The names fail for being empty, for having nine characters, for containing a dollar sign
        // and for being taken. The name used below has exactly eight characters, including a
        // space, and is accepted.
        Assert.Equal(
            [ErrorCode.GuildNameInvalid, ErrorCode.GuildNameInvalid, ErrorCode.GuildNameInvalid, ErrorCode.GuildNameExist],
            new[] { "", "Ninechars", "a$b", "iron ox" }.Select(name => game.Ask(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = name }).Error));
        var gold = test.World.Look(SampleNames.Ruler, static ruler => ruler.Record.Gold);
        var id = game.Ask<SCCreateGuildAck>(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = "Eight ch" }).GuildId;
        Assert.Equal((id, 1u, 1u), (Guild.GuildId, Guild.TotalNum, Members[0].GuildTitle));
        Assert.Equal(gold - (uint)Rules.CreateCost, test.World.Look(SampleNames.Ruler, static ruler => ruler.Record.Gold));
        // The award for joining is paid to a founder too, but only for the first request.
        Assert.Equal([ErrorCode.NoError, ErrorCode.JoinGuildAwardAlreadyGet], [game.Ask(MessageId.CSGetJoinGuildAward).Error, game.Ask(MessageId.CSGetJoinGuildAward).Error]);
    }

    [Fact]
    public void A_founder_may_leave_while_he_is_alone_and_his_guild_ends_with_him()
    {
        using var founder = Enter(Friend);
        var held = start.PlayerData.CampCityId;
        var (self, loner) = test.World.Look(Friend, ruler =>
        {
            // Looks for an ordinary member of a guild in the same force who isn't marked as a
            // computer ruler. Nobody is connected for him, so he can serve as the guest's only
            // companion.
            var invented = ruler.Realm.Rulers.All.First(other => !other.IsComputer && other.Record.GuildId != 0 && other.Record.Force == CountryOfGuild
                && other.Peek<Membership>().Post == GuildPost.Member);
            // He leaves his guild so that he can be invited. The founder then gets the level, rank
            // and gold that founding a guild takes.
            Membership.GuildOf(invented).Release(invented, isDismissed: false);
            (ruler.Record.Level, ruler.Record.Rank, ruler.Record.Gold) = (10, 2, 1_000);
            return (ruler.Id, invented.Id);
        });
        var id = founder.Ask<SCCreateGuildAck>(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = "Alone" }).GuildId;
        Assert.Equal(ErrorCode.NoError, founder.Ask(MessageId.CSGuildInviteReq, new CSGuildInviteReq { TargetUserId = loner }).Error);
        // The invited ruler is in the list right after the invitation, although no client has
        // answered for him.
        Assert.Equal([self, loner], founder.Ask<SCQueryGuildMemberAck>(MessageId.CSQueryGuildMemberReq).MemberList.Select(static member => member.Info.UserId));
        Assert.Equal(ErrorCode.GuildPresidentCantQuit, founder.Ask(MessageId.CSQuitGuildReq).Error);

        founder.Ask(MessageId.CSKickGuildMemberReq, new CSKickGuildMemberReq { UserId = loner });
        // Gives the guild a city, to check that the city is freed when the guild ends.
        test.World.Arrange(realm => realm.Land.City(held)!.Guild = id);
        Assert.Equal(ErrorCode.NoError, founder.Ask(MessageId.CSQuitGuildReq).Error);
        test.World.Arrange(realm => Assert.Equal(0ul, realm.Land.City(held)!.Guild));
        Assert.DoesNotContain(founder.Ask<SCSearchGuildAck>(MessageId.CSSearchGuildReq).GuildInfoList, guild => guild.GuildId == id);
        // Using the same name again shows that the old guild no longer holds it, and that its
        // founder is free to start another.
        Assert.Equal(ErrorCode.NoError, founder.Ask(MessageId.CSCreateGuildReq, new CSCreateGuildReq { Name = "Alone" }).Error);
    }

    /// <summary>
    /// The cases cover both conditions. After 7 days with an active friend the leader is replaced,
    /// and 3 days are too short. Even 40 days change nothing when the friend is away as well.
    /// </summary>
    [Theory]
    [InlineData(7, true, true)]
    [InlineData(3, true, false)]
    [InlineData(40, false, false)]
    public void Who_still_plays_takes_over_from_a_leader_who_stays_away_for_a_week(int days, bool isFriendPlaying, bool isReplaced)
    {
        using var guest = Enter(Friend);
        var friend = test.World.Look(Friend, ruler =>
        {
            // Admits the friend directly, without an application. He is the one who is expected to
            // take over.
            ruler.Realm.Get<GuildRoll>().Find(start.PlayerData.GuildId)!.Admit(ruler, ruler.Realm.Rulers.Find(start.PlayerData.Id)!);
            return ruler.Id;
        });
        // From here on the leader is offline, so the rest of the test reads the guild through the
        // friend.
        test.World.Kick(SampleNames.Ruler);
        if (!isFriendPlaying)
            test.World.Kick(Friend);
        for (var day = 0; day < days; day++)
            test.World.Pass(TimeSpan.FromDays(1));

        var guild = test.World.Look(Friend, static ruler => Membership.GuildOf(ruler).ShowAll(ruler));
        // Keeps only the history lines about a leader who was replaced without his own doing.
        var news = guild.HistoryList.HistoryList.Where(static line => line.Type == (int)GuildHistoryType.EnumGuildHistoryTypePassiveChangePresident).ToArray();
        Assert.Equal(isReplaced ? friend : start.PlayerData.Id, test.World.Look(Friend, static ruler => Membership.GuildOf(ruler).Leader.Id));
        // The dollar signs inside the string are plain characters that separate the values: the
        // number 1, the name of the old leader and the name of the new one. Without a replacement
        // there must be no such line.
        Assert.Equal(isReplaced ? [$"1$Zhaolin${guild.PresidentName}"] : [], news.Select(static line => line.Param));
    }

    [Fact]
    public void The_number_of_holders_and_the_rights_of_a_guild_s_posts_stay_within_the_tables_limits()
    {
        var deputy = Find(GuildPost.Deputy);
        var elite = Find(GuildPost.Elite);
        var member = Find(GuildPost.Member);
        // The post of deputy is full at first. Only after the old deputy has been made a member
        // can the other one get it, so the order of the two calls below matters.
        Assert.Equal(ErrorCode.GuildMemberTitleMaxNum, Appoint(member, GuildPost.Deputy));
        Assert.Equal([ErrorCode.NoError, ErrorCode.NoError], [Appoint(deputy, GuildPost.Member), Appoint(member, GuildPost.Deputy)]);
        Assert.Equal(member, Find(GuildPost.Deputy));

        // Try to take all rights from the leader and give them to everybody else. The leader must keep their rights, and ordinary members must not be
        // able to dismiss others.
        game.Ask(MessageId.CSSetGuildPrivilegeReq, new CSSetGuildPrivilegeReq
        {
            Privilege = new GuildPrivilegeList
            {
                PrivilegeList = { Guild.PrivilegeList.PrivilegeList.Select(static entry => new GuildPrivilege { GuildTitle = entry.GuildTitle, Privilege = entry.GuildTitle == (GuildTitleType)GuildPost.Leader ? 0u : 15 }) },
            },
        });
        Assert.Equal(Table<GuildPositionDataTable>().NumRows, Guild.PrivilegeList.PrivilegeList.Count);
        // Takes the entries from the leader down to the ordinary members. The leader still has 15
        // despite the 0 that was sent, and the members end up with 2 although 15 was sent.
        Assert.Equal([15u, 15, 15, 2], Guild.PrivilegeList.PrivilegeList.Take((int)GuildPost.Member).Select(static entry => entry.Privilege));

        Assert.Equal(ErrorCode.NoError, Appoint(elite, GuildPost.Leader));
        // Having handed over the leadership, the sample ruler can no longer appoint anyone. The
        // variable deputy still holds the former deputy, who is a member by now.
        Assert.Equal((elite, ErrorCode.GuildPrivInvalid), (Find(GuildPost.Leader), Appoint(deputy, GuildPost.Elite)));
    }

    [Fact]
    public void Gifts_fill_the_stores_up_to_their_limit_and_raise_the_guild_and_the_salary()
    {
        // Raising the level needs contributions first and stores second. The gift of food provides
        // enough of the first, so the next refusal is about the second.
        Assert.Equal(ErrorCode.GuildTotalContributeNotEnough, game.Ask(MessageId.CSGuildLevelUpReq).Error);
        Give(EnumGuildContributeType.Food);
        Assert.Equal(ErrorCode.ContributeGuildResNotEnough, game.Ask(MessageId.CSGuildLevelUpReq).Error);
        // The reply tells how many gifts of coins are left today. With a limit of 3, the expected
        // answers are 2, 1 and 0, and one more gift is refused.
        for (var left = Rules.DonateNormalMoneyTimes - 1; left >= 0; left--)
            Assert.Equal((uint)left, Give(EnumGuildContributeType.Coin));
        Assert.Equal(ErrorCode.GuildContributeTimesNotEnough, game.Ask(MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = EnumGuildContributeType.Coin }).Error);
        // The tuple is evaluated from left to right, so the level is read after it has been
        // raised.
        Assert.Equal((ErrorCode.NoError, 4u), (game.Ask(MessageId.CSGuildLevelUpReq).Error, Guild.Level));

        Assert.Equal([ErrorCode.NoError, ErrorCode.NoGuildSalary], [game.Ask(MessageId.CSGetGuildSalaryReq).Error, game.Ask(MessageId.CSGetGuildSalaryReq).Error]);
        // The gifts of one day count for the salary of the next.
        test.World.Pass(TimeSpan.FromDays(1));
        var own = game.Ask<SCQuerySelfGuildInfoAck>(MessageId.CSQuerySelfGuildInfoReq, new CSQuerySelfGuildInfoReq()).Member;
        // Adds up the merit of one gift of food and all gifts of coins. A merit of 50, for
        // example, would give a salary of 100 + 2 * 50 = 200 food and 500 + 10 * 50 = 1,000 coins.
        var merit = (uint)(Rules.ProvisionsAward + Rules.DonateNormalMoneyTimes * Rules.NormalMoneyAward);
        Assert.Equal((1u, 100 + 2 * merit, 500 + 10 * merit), (own.SalaryDayCnt, own.SalaryInfo.Food, own.SalaryInfo.Coin));
        // The new day also clears the list of gifts, so that the player can give again.
        Assert.Empty(own.ContributeInfo.ContributeList);
    }

    [Fact]
    public void Computer_rulers_answer_applications_and_invitations_and_give_to_their_guilds()
    {
        using var guest = Enter(Friend);
        // Picks a guild that has room but doesn't admit everybody, and whose leader is a computer
        // ruler. The application then has to wait for that leader's decision.
        var (id, choosy) = test.World.Look(Friend, static ruler =>
            (ruler.Id, ruler.Realm.Get<GuildRoll>().Of(ruler.Record.Force).First(static guild => guild is { IsFull: false, IsOpen: false, Leader.IsComputer: true }).Id));
        Assert.False(guest.Ask<SCJoinGuildAck>(MessageId.CSJoinGuildReq, new CSJoinGuildReq { Id = choosy }).AutoJoin);
        var stranger = test.World.Look(SampleNames.Ruler, static ruler =>
        {
            var computer = ruler.Realm.Rulers.Computers.First(other => other.Record.Force == ruler.Record.Force && other.Record.GuildId == 0);
            // Empties the list of applicants, so that no earlier application can play a part in
            // how the stranger joins.
            Membership.GuildOf(ruler).Applicants.Clear();
            return computer.Id;
        });
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSGuildInviteReq, new CSGuildInviteReq { TargetUserId = stranger }).Error);
        // The computer rulers act as time passes. Two hours must be enough for them to answer the
        // application and the invitation, to make gifts and to promote the guest.
        test.World.Pass(TimeSpan.FromHours(2));
        Assert.Equal(choosy, Heard<SCGuildAddGuildNtf>(guest, MessageId.SCGuildAddGuildNtf).GuildId);
        Assert.Contains(Members, member => member.Info.UserId == stranger);
        // A line without the sample ruler's own name is a gift from another member.
        Assert.Contains(Guild.ContributeRecord.HistoryList, static gift => !gift.Param.Contains("Zhaolin"));
        Assert.NotEmpty(test.World.Look(Friend, static ruler => Membership.GuildOf(ruler).ShowAll(ruler).ContributeRecord.HistoryList.ToArray()));
        // The guest has asked for no post, so the computer leader must have made him deputy.
        Assert.Equal(GuildPost.Deputy, test.World.Look(Friend, static ruler => ruler.Get<Membership>().Post));
    }

    [Fact]
    public void Invitations_wait_for_who_is_offline_and_never_come_from_who_is_blocked()
    {
        // Not declared with using, because the variable is replaced at each login. The test closes
        // each client itself.
        var guest = Enter(Friend);
        var id = test.World.Look(Friend, static ruler => ruler.Id);
        test.World.Kick(Friend);
        Invite();
        guest.Dispose();
        guest = Enter(Friend);
        // The invitation sent while the guest was offline arrives with his next login. The login
        // after that must not bring it again.
        Assert.Equal("Zhaolin", guest.Pushed<SCNewGuildNtf>(MessageId.SCNewGuildNtf).UserName);
        guest.Dispose();
        guest = Enter(Friend);
        Assert.DoesNotContain(guest.Pushes, static push => push.Type == MessageId.SCNewGuildNtf);

        // Send doesn't wait for a reply. The next request makes sure that the servers have handled
        // the block before the invitation goes out.
        guest.Send(MessageId.ReqAddFriend, new ReqAddFriend { UserId = start.PlayerData.Id, Isblack = 1 });
        guest.Ask(MessageId.ReqGetPushSet);
        // Invite expects NoError here too, so the one who invites isn't told about the block.
        Invite();
        guest.Ask(MessageId.ReqGetPushSet);
        Assert.DoesNotContain(guest.Pushes, static push => push.Type == MessageId.SCNewGuildNtf);
        guest.Dispose();

        void Invite() => Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSGuildInviteReq, new CSGuildInviteReq { TargetUserId = id }).Error);
    }

    [Fact]
    public void Who_leaves_gets_the_pay_that_waits_for_him()
    {
        // Reads the coins and the salary not yet collected before anything changes. The check at
        // the end also requires this salary to be above 0, because the sum would prove nothing
        // otherwise.
        var (before, waiting) = test.World.Look(SampleNames.Ruler, static ruler => (ruler.Record.Coin, ruler.Get<Membership>().Show().SalaryInfo.Coin));
        // The leader can't leave while others are in the guild, so he hands over his post first.
        Appoint(Find(GuildPost.Deputy), GuildPost.Leader);
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSQuitGuildReq).Error);
        Assert.Equal((before + waiting, true), (test.World.Look(SampleNames.Ruler, static ruler => ruler.Record.Coin), waiting > 0));
    }

    [Fact]
    public void A_guild_s_stores_at_each_level_can_hold_the_cost_of_the_next()
    {
        var levels = Table<GuildLevelDataTable>().filter(static _ => true);
        // Pairs each level with the one below it: levels 1, 2 and 3 give (2, 1) and (3, 2). The
        // cost stands in the row of the level to be reached, and the stores of the lower level
        // must be able to hold it.
        Assert.All(levels.Skip(1).Zip(levels), static step =>
        {
            Assert.InRange(step.First.LevelUpCost, 1, step.Second.CoinStoreLimit);
            Assert.InRange(step.First.ActivityRequire, 1, step.Second.ActivityLimit);
        });
        // The guilds that the world starts with must already have the activity that their own
        // level requires. The name in the message tells which guild fails.
        test.World.Arrange(realm => Assert.All(realm.Get<GuildRoll>().All, static guild => Assert.True(guild.Stores.Activity >= guild.LevelRow.ActivityRequire, guild.Name)));
    }

    [Fact]
    public void A_technology_takes_its_time_and_works_only_in_a_guild()
    {
        // The servers send two messages of the same type after this request, but Ask reads only the first one. The next request of this type would
        // take the second message for its own reply. To prevent this, the test sends a different request in between, ReqGetPushSet. While Ask waits
        // for the reply to ReqGetPushSet, Ask also reads the second message.
        Assert.Equal(0, game.Ask<TechUserBuff>(MessageId.GuildTechUserBuffLevelUpReq, new GuildTechUserBuffLevelUpReq { Id = 1 }).Lv);
        game.Ask(MessageId.ReqGetPushSet);
        // The first technology is still in progress, so a second one can't be started.
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.GuildTechUserBuffLevelUpReq, new GuildTechUserBuffLevelUpReq { Id = 2 }).Error);
        // Removes the messages from the start of the work, so that Heard finds the one that
        // reports its end.
        game.Pushes.Clear();
        test.World.Pass(TimeSpan.FromMinutes(30));
        Assert.Equal((1, 0u), Heard<TechUserBuff>(game, MessageId.GuildTechUserBuffLevelUpReq) is var told ? (told.Lv, told.Uptime) : default);
        Assert.Single(test.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Technologies>().Effects.ToArray()));
        test.World.Arrange(SampleNames.Ruler, static ruler => Membership.GuildOf(ruler).Release(ruler, isDismissed: false));
        // The ruler has learned the technology, but outside a guild it has no effect.
        Assert.Empty(test.World.Look(SampleNames.Ruler, static ruler => ruler.Get<Technologies>().Effects.ToArray()));
    }

    /// <summary>
    /// Logs in an account, reads the messages that come with the login and moves the ruler to the
    /// guild's force. The caller has to dispose the client.
    /// </summary>
    private RawClient Enter(string account)
    {
        var (client, _) = test.Enter(account);
        client.Ask(MessageId.ReqGetPushSet);
        test.World.Arrange(account, static ruler => ruler.Record.Force = CountryOfGuild);
        return client;
    }

    /// <summary>
    /// The request has no effect of interest here. While the client waits for its reply, it reads
    /// the notices that were sent before, and these can then be looked up by type.
    /// </summary>
    private static TPush Heard<TPush>(RawClient client, MessageId type) where TPush : IMessage<TPush>, new()
    {
        client.Ask(MessageId.ReqGetPushSet);
        return client.Pushed<TPush>(type);
    }

    /// <summary>
    /// Returns the first holder of a post in the member list, and fails if nobody holds it.
    /// </summary>
    private uint Find(GuildPost post) => Members.Find(member => member.GuildTitle == (uint)post)!.Info.UserId;

    /// <summary>
    /// Acts in the name of the sample ruler, so the result depends on the post that he holds at
    /// that moment.
    /// </summary>
    private ErrorCode Appoint(uint member, GuildPost post) =>
        game.Ask(MessageId.CSGuildChangeTitleReq, new CSGuildChangeTitleReq { TargetId = member, ChangeTitle = (GuildTitleType)post }).Error;

    /// <summary>
    /// Makes one gift and returns how many of this kind are left. For a gift that is expected to be
    /// refused, the tests send the request themselves and read the error.
    /// </summary>
    private uint Give(EnumGuildContributeType kind) => game.Ask<SCGuildContributeAck>(MessageId.CSGuildContributeReq, new CSGuildContributeReq { Type = kind }).RemainTimes;
}
