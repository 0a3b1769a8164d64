/*
 * Plays a client against the login and game servers of a TestWorld and judges them mostly by the
 * error codes of their answers. A client first talks to the login server, which checks its account
 * and hands out a session, and then takes that session to the game server to enter or to return.
 * RawClient asks single requests over a link of its own, while test.Enter and TestWorld.LogIn take
 * the usual steps in one call. Many tests depend on the order of their requests, because each
 * entry or login changes what the next one may do.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Loginproto;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests the steps by which a client enters the game, and the errors on the way.</summary>
public sealed class EntryTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so each case starts with a
    /// world of its own. That is why a test can stop a server or ban a role from it without putting
    /// anything back.
    /// </summary>
    private readonly TestWorld test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_newcomer_finds_every_answer_that_the_world_load_waits_for()
    {
        var (game, snapshot) = test.Enter(SampleNames.Newcomer);
        using var _ = game;

        // The player's name and country are still empty, because the player chooses them in the tutorial.
        Assert.Equal(("", 0u), (snapshot.PlayerData.LastName, snapshot.PlayerData.Force));
        Assert.Equal(6, snapshot.PlayerData.Soldiers.Count);

        // The answer must repeat the type that was asked for.
        Assert.Equal(1u, game.Ask<SCCheckNewGuideType>(MessageId.CSCheckNewGuideType, new CSCheckNewGuideType { Type = 1 }).Type);
        var attributes = game.Ask<SCGetUserAttrAck>(MessageId.CSGetUserAttr, new CSGetUserAttr { Key = { 100006, 40001 } });
        // Assert.Equal compares sequences in order, so the attributes must come back in the order
        // in which the keys were asked for, not sorted: 100006 comes before 40001.
        Assert.Equal([100006u, 40001u], attributes.Userattrs.Attr.Select(attribute => attribute.Key));
        MessageId[] awaited =
        [
            MessageId.ReqGetPushSet, MessageId.ReqWorldWar, MessageId.ReqCycleBattle, MessageId.ReqCycleBattleInfo, MessageId.ReqMailInfo,
            MessageId.NewActivityCfgReq, MessageId.NewActivityUserDetailReq, MessageId.NewActivityUserDataReq, MessageId.ReqRunPath,
            MessageId.CSGetResourcesSoldier, MessageId.CSGetHeroChallenge, MessageId.CSLittleWarTeamReq, MessageId.ReqFriendsInfo,
            MessageId.SCRecentChatInfoNtf, MessageId.WorkAgentFieldInfo, MessageId.WorkAgentEventAllReq, MessageId.CSGetRequestFriend,
            MessageId.ReqGetPayBackAward, MessageId.CSGetAllLegionInvasion, MessageId.CSReqSkillFragment, MessageId.CSQueryPurchaseRecordReq,
            MessageId.CSGetUserArenaInfo, MessageId.CSHeartbeatReq,
        ];
        // Only the error code counts here. A request that no method answers would fail with
        // InvalidOperation.
        Assert.All(awaited, request => Assert.Equal(ErrorCode.NoError, game.Ask(request).Error));
        Assert.Contains(game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = 10 }).Items, goods => goods.ItemId == 6010);
        // This comes last because the log gathers over the life of the world. It also covers the
        // requests that test.Enter sent on the way in.
        Assert.Empty(test.World.Log.UnansweredRequests);
    }

    [Fact]
    public void The_ruler_has_his_heroes_and_four_teams_on_the_road()
    {
        var (game, snapshot) = test.Enter(SampleNames.Ruler);
        using var _ = game;
        Assert.Equal((42u, 24), (snapshot.PlayerData.Level, snapshot.Heroes.Heros.Count));
        // A team on the road has no current city, which shows as -1. Path can be null for a team
        // that isn't marching, hence the ?. here and the filter in the next check.
        Assert.Equal(4, snapshot.TeamRunPath.Count(team => team.Path?.State == RunState.Runing && team.CurCity == -1));
        // With a single element in the array, Contains is a test for equality: the current path of
        // each team must still be its start path.
        Assert.All(snapshot.TeamRunPath.Where(team => team.Path != null), team => Assert.Contains(team.Path.Path.CurPath, new[] { team.Path.Path.StartPath }));
        Assert.Contains(snapshot.QuestInfo, quest => quest.State == QuestState.FinishQuest);
        var mails = game.Ask<MailInfoAck>(MessageId.ReqMailInfo).Mails;
        Assert.Contains(mails, mail => mail is { HasAward: true, IsGetAward: false });
    }

    /// <summary>
    /// The cases show which error wins. A made-up session gives ErrorSession even if it repeats the
    /// account's name, the prefix AUTO| turns the same guess into AutoLoginFail, and a login that
    /// names no account is refused because of the account.
    /// </summary>
    [Theory]
    [InlineData("somebody", "somebody", ErrorCode.ErrorSession)]
    [InlineData("somebody", "a guess", ErrorCode.ErrorSession)]
    [InlineData("somebody", "AUTO|a guess", ErrorCode.AutoLoginFail)]
    [InlineData("", "", ErrorCode.SourceAccountIllegal)]
    public void A_login_with_a_wrong_account_or_session_is_refused(string account, string session, ErrorCode expected)
    {
        using var login = new RawClient(test.World.LoginAddress);
        Assert.Equal(expected, login.Ask(MessageId.ReqThirdPartyLogin, new cs_session_login { SourceNumber = account, Session = session }).Error);
        // A refused login must not leave the link half logged in, so the next request on it still
        // has to be told to log in first.
        Assert.Equal(ErrorCode.PleaseLoginFirst, login.Ask(MessageId.ReqServerList).Error);
    }

    [Fact]
    public void An_account_opens_with_the_key_that_it_was_begun_with_and_at_home_without()
    {
        using var login = new RawClient(test.World.LoginAddress);
        var anna = new LoginClaim("anna", "her key", IsPassword: true);
        var house = test.World.HouseKey;
        // The first claim for an unknown name begins the account, and its key becomes the one that
        // later claims are compared with.
        Assert.Equal(ErrorCode.NoError, Show(anna));
        Assert.Equal(ErrorCode.ErrorPassword, Show(anna with { Key = "a guess" }));
        // The right house key doesn't make up for a wrong password. As long as the claim says that
        // its key is a password, the key must match.
        Assert.Equal(ErrorCode.ErrorPassword, Show(anna with { Key = "a guess", House = house }));
        Assert.Equal(ErrorCode.ErrorPassword, Show(anna with { Key = "a guess", House = "a guess", IsPassword = false }));
        // The house key opens the account only when the claim doesn't present its key as a
        // password. The key "a machine" isn't Anna's and is let in all the same.
        Assert.Equal(ErrorCode.NoError, Show(anna with { Key = "a machine", House = house, IsPassword = false }));
        // Entering by the house key must not have replaced Anna's password with the key of that
        // claim.
        Assert.Equal(ErrorCode.NoError, Show(anna));

        // Ben's account has no password at first. Only a client that runs in the same program as the servers can add one. After that, Ben can use the
        // password with any client.
        var ben = new LoginClaim("ben", "a machine", House: house);
        Assert.Equal(ErrorCode.NoError, Show(ben));
        Assert.Equal(ErrorCode.ErrorPassword, Show(new LoginClaim("ben", "a guess", IsPassword: true)));
        Assert.Equal(ErrorCode.NoError, Show(new LoginClaim("ben", "his key", IsPassword: true, house)));
        Assert.Equal(ErrorCode.NoError, Show(new LoginClaim("ben", "his key", IsPassword: true)));

        // After checking Anna's password, the login server returns a ticket. The ticket is only valid for Anna's account and on this connection.
        // Logging in with the ticket must fail for Ben's account, and also on another connection. The signature of a payment isn't a ticket, so
        // logging in with such a signature must fail too.
        var ticket = login.Ask<SCPaySignAck>(MessageId.CSLoginSignReq, WayIn.Show(anna)).Sign;
        using var other = new RawClient(test.World.LoginAddress);
        using var game = test.Enter("thief").Game;
        var bought = game.Ask<SCPaySignAck>(MessageId.CSPaySignReq, new CSPaySignReq { SignStr = "anna" }).Sign;
        // The elements are evaluated from left to right, so the valid login comes last. It proves
        // that the three refused attempts, one of them on the same link, didn't use up the ticket.
        Assert.Equal(
            [ErrorCode.ErrorSession, ErrorCode.ErrorSession, ErrorCode.ErrorSession, ErrorCode.NoError],
            [LogIn(login, "ben", ticket), LogIn(other, "anna", ticket), LogIn(other, "anna", bought), LogIn(login, "anna", ticket)]);

        // All claims go over the one login link, so a refused claim must not spoil the link for
        // the next.
        ErrorCode Show(LoginClaim claim) => login.Ask(MessageId.CSLoginSignReq, WayIn.Show(claim)).Error;

        static ErrorCode LogIn(RawClient link, string account, string session) =>
            link.Ask(MessageId.ReqThirdPartyLogin, new cs_session_login { Platform = WayIn.Platform, SourceNumber = account, Session = session }).Error;
    }

    [Fact]
    public void Who_is_banned_is_told_so()
    {
        using var login = new RawClient(test.World.LoginAddress);
        // WayIn.SignIn throws when a login is refused. The message must contain the name BanLogin,
        // because it's the text that tells the player the reason.
        Assert.Contains(nameof(ErrorCode.BanLogin), Assert.ThrowsAny<Exception>(() => WayIn.SignIn(login, SampleNames.Banned)).Message);
    }

    [Fact]
    public void Roles_belong_to_their_accounts_and_servers()
    {
        // The two servers are closed in different ways, so that the refusals below can be told
        // apart: a server that isn't running gives ServerIdIllegal, and one that takes no new
        // roles gives WhiteLimit.
        test.World.Servers.Single(static server => server.Id == 4).IsRunning = false;
        test.World.Servers.Single(static server => server.Id == 5).TakesNewRoles = false;
        using var login = TestWorld.LogIn(test.World, "first", out var session);
        Assert.Equal(ErrorCode.ServerIdIllegal, login.Ask(MessageId.ReqCreateUser, new cs_create_role { ServerId = 4 }).Error);
        Assert.Equal(ErrorCode.WhiteLimit, login.Ask(MessageId.ReqCreateUser, new cs_create_role { ServerId = 5 }).Error);
        var role = login.Ask<sc_create_role>(MessageId.ReqCreateUser, new cs_create_role { ServerId = TestWorld.Server }).Userid;
        // An account can have one role on a server, so the same request fails the second time.
        Assert.Equal(ErrorCode.UserIsExist, login.Ask(MessageId.ReqCreateUser, new cs_create_role { ServerId = TestWorld.Server }).Error);

        using var other = TestWorld.LogIn(test.World, "second", out var otherSession);
        using var game = new RawClient(test.World.GameAddress);
        Assert.Equal(ErrorCode.PleaseLoginFirst, game.Ask(MessageId.ReqMailInfo).Error);
        // The session is valid, but it belongs to the second account. The server must compare it
        // with the named account before it looks at the role.
        Assert.Equal(ErrorCode.ErrorSession, game.Ask(MessageId.ReqEnterGame, new cs_enter_srv { Userid = role, SourceNumber = "first", Session = otherSession }).Error);
        // Account and session now fit together, but the role belongs to the first account. The
        // answer is the same as if the role didn't exist.
        Assert.Equal(ErrorCode.UserIsNotExist, game.Ask(MessageId.ReqEnterGame, new cs_enter_srv { Userid = role, SourceNumber = "second", Session = otherSession }).Error);
        // A return names no account, only the role and the session. It succeeds on the link that
        // was refused three times, so refusals don't close a link.
        Assert.Equal(role, game.Ask<sc_enter_srv>(MessageId.CSReLogin, new cs_relogin { Userid = role, Session = session }).PlayerData.Id);
    }

    [Fact]
    public void A_second_entry_sends_the_first_one_away()
    {
        var (first, _) = test.Enter("twice");
        var (second, _) = test.Enter("twice");
        using (first)
        using (second)
        {
            // The kick must be the next message that waits on the first link. The link stays open
            // after it but is logged out, so the request that follows gets an answer, and that
            // answer is PleaseLoginFirst.
            Assert.Equal(MessageId.SCKickPlayer, first.Receive().Type);
            Assert.Equal(ErrorCode.PleaseLoginFirst, first.Ask(MessageId.ReqMailInfo).Error);
            Assert.Equal(ErrorCode.NoError, second.Ask(MessageId.ReqMailInfo).Error);
        }
    }

    [Fact]
    public void A_session_ends_when_another_client_enters_and_not_when_it_signs_in()
    {
        var (game, snapshot) = test.Enter("twice");
        // This entry only serves to create the role, whose id Return needs.
        game.Dispose();
        var playing = SignIn();
        Assert.Equal(ErrorCode.NoError, Return(playing));
        // The session is dropped on purpose. Neither this login nor the next may end the session
        // in play. That happens only when the newer session enters the game: then "other" works
        // and "playing" is refused.
        SignIn();
        var other = SignIn();
        Assert.Equal(ErrorCode.NoError, Return(playing));
        Assert.Equal(ErrorCode.NoError, Return(other));
        Assert.Equal(ErrorCode.ErrorSession, Return(playing));
        // One more login, after the change of sessions, must leave the new holder alone as well.
        SignIn();
        Assert.Equal(ErrorCode.NoError, Return(other));

        string SignIn()
        {
            // The login link is closed at once, so the session has to outlive the link on which it
            // was issued.
            TestWorld.LogIn(test.World, "twice", out var session).Dispose();
            return session;
        }

        ErrorCode Return(string session)
        {
            // Each return uses a new link that closes with the method, like a client whose
            // connection broke.
            using var link = new RawClient(test.World.GameAddress);
            return link.Ask(MessageId.CSReLogin, new cs_relogin { Userid = snapshot.PlayerData.Id, Session = session }).Error;
        }
    }

    [Fact]
    public void An_account_to_be_closed_is_kept_by_a_new_entry_and_not_by_a_mended_link()
    {
        const string Leaver = "leaver";
        var (game, snapshot) = test.Enter(Leaver);
        using var _ = game;
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSDiscardAccount).Error);
        using var login = TestWorld.LogIn(test.World, Leaver, out var session);
        using var mended = new RawClient(test.World.GameAddress);
        // Returning with a session mends the link and isn't a new entry, so the account must still
        // be marked for closing afterwards.
        mended.Ask<sc_enter_srv>(MessageId.CSReLogin, new cs_relogin { Userid = snapshot.PlayerData.Id, Session = session });
        Assert.Equal(AccountDiscardStatus.Discarding, Status());
        test.Enter(Leaver).Game.Dispose();
        Assert.Equal(AccountDiscardStatus.Normal, Status());

        // Signs in again to read the current status. The first call expects Discarding, so signing
        // in by itself doesn't keep the account either.
        AccountDiscardStatus Status() => WayIn.SignIn(login, Leaver).DiscardStatus;
    }

    [Fact]
    public void A_new_player_s_name_is_refused_if_it_is_forbidden_or_taken()
    {
        var (game, _) = test.Enter("namer");
        var (other, _) = test.Enter("other");
        using (game)
        using (other)
        {
            Assert.Equal(ErrorCode.IllegalName, game.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "代练王" }).Error);
            // A forbidden word is found inside a longer name and regardless of upper and lower
            // case.
            Assert.Equal(ErrorCode.IllegalName, game.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "OldBITCH" }).Error);
            Assert.Equal(ErrorCode.IllegalName, game.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "a b" }).Error);
            // The name has nine characters, which is one of the lengths that are too long.
            Assert.Equal(ErrorCode.IllegalName, game.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "Ninechars" }).Error);
            // These characters are invisible or change the direction of the text. With one of them
            // in the middle, a name could look just like "Bo" and yet be a different string.
            foreach (var hidden in "\u200B\u202E\u2060\u00AD\u3164\uFE0F")
                Assert.Equal(ErrorCode.IllegalName, game.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = $"B{hidden}o" }).Error);
            game.Ask<SetSexAndNickAck>(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "Bo", Sex = 1, Icon = 2 });
            var push = game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck);
            // The mask must have exactly the bits 0, 21 and 22, that is 1 + 2,097,152 + 4,194,304
            // = 6,291,457. A push that marks one field more or less fails.
            Assert.Equal((1ul << 0) | (1ul << 21) | (1ul << 22), push.Mask);
            Assert.Equal("Bo", push.Player.LastName);
            // Names are compared regardless of case, so "BO" is taken as soon as "Bo" exists.
            Assert.Equal(ErrorCode.HaveUserName, other.Ask(MessageId.ReqSetSexAndNick, new ReqSetSexAndNick { LastName = "BO" }).Error);
        }
    }

    [Fact]
    public void A_request_that_no_method_answers_is_refused_and_listed()
    {
        var (game, _) = test.Enter("curious");
        using var _1 = game;
        Assert.Equal(ErrorCode.InvalidOperation, game.Ask(MessageId.ReqTest).Error);
        // The list must hold this one name and nothing else, so entering the game must not leave
        // any unanswered request of its own.
        Assert.Equal(["ReqTest"], test.World.Log.UnansweredRequests);
    }

    [Fact]
    public void Hostile_clients_harm_nobody()
    {
        // The fixed seed makes the garbage repeatable, so that a failure can be studied again.
        var random = new Random(7);
        // Even rounds go to the login server and odd ones to the game server, 100 each. Each link
        // closes at the end of its round, often before the server has dealt with the 1 to 399
        // bytes.
        for (var i = 0; i < 200; i++)
        {
            using var hostile = new RawClient(i % 2 == 0 ? test.World.LoginAddress : test.World.GameAddress);
            var garbage = new byte[random.Next(1, 400)];
            random.NextBytes(garbage);
            hostile.Send(garbage);
        }
        using (var greedy = new RawClient(test.World.GameAddress))
        {
            greedy.Send([0xFF, 0xFF, 0xFF, 0x7F, .. new byte[16]]);
            Assert.True(greedy.IsCut());
        }
        var (game, _) = test.Enter("victim");
        using var _1 = game;
        // If a network frame is valid but the message in it isn't, the servers refuse the request but keep the connection open.
        game.Send(MessageId.ReqChat, [0x2A, 0x7F]);
        // The refusal comes back under the type of the request, so a client can tell which of its
        // requests failed.
        var (type, error, _) = game.Receive();
        Assert.Equal((MessageId.ReqChat, ErrorCode.CliProtoIllegal), (type, error));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.CSHeartbeatReq).Error);
        // The servers notice closed links in their own time, so the test polls for up to 30
        // seconds instead of checking once. The one client that may remain is the victim.
        Assert.True(SpinWait.SpinUntil(() => test.World.Clients.Count() == 1, TimeSpan.FromSeconds(30)), "The servers still hold on to clients that have left.");
    }
}
