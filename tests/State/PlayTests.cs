/*
 * Exercises the client's model in play after the login: items, quests, arena line-ups,
 * conversations, chat, activities, mail, the guild and biographies. A test logs in with Enter,
 * lets the server send messages with Push or Server.Send, or calls the model itself, and then
 * checks Player. Push returns once its condition holds, while a failed request is played by
 * sending its message type with no body and an error code. Tests that log in a second time read
 * Player again, since the login builds a new model.
 */
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Heroes.Tests;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Onlineproto;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.State.Tests;

public sealed class PlayTests : HeroTest
{
    private const uint Self = 7;

    /// <summary>
    /// Shared by several tests, which send it as it is and must not change it. Level 3 sets the
    /// limit of captain points in the arena's test.
    /// </summary>
    private static readonly sc_enter_srv entry = new() { PlayerData = new NetMsg.PlayerData { Id = Self, Level = 3, Force = 4, CampCityId = 1 } };

    [Fact]
    public void A_change_of_items_names_all_changed_stacks_and_those_that_shrank()
    {
        Enter(new sc_enter_srv { Items = new ItemAck { Items = { Stack(1, 5101, 5), Stack(2, 5010, 1), Stack(3, 5012, 1) } } });
        var used = Player.GetPropByUid(2)!;
        (List<long>, List<long>)? told = null;
        Player.OnItemsChanged.Add((all, fewer) => told = (all, fewer));
        // Stack 1 shrinks from 5 to 3, stack 2 runs out, stack 4 is new, and stack 5 has an Id,
        // 99999, that the model doesn't keep.
        Push(MessageId.ReqItem, new ItemAck { Items = { Stack(1, 5101, 3), Stack(2, 5010, 0), Stack(4, 5011, 2), Stack(5, 99999, 1) } }, () => told != null);

        Assert.Equal([1L, 2, 4, 5], told!.Value.Item1);
        // A stack that ran out isn't listed as shrunk: stack 2 is named only among the changed
        // ones.
        Assert.Equal([1L], told.Value.Item2);
        Assert.Equal([1L, 3, 4], Player.Props.Select(prop => prop.UID));
        // The old object of stack 2 has been set to 0. Item 5011 is held twice but doesn't count
        // as material to raise stars.
        Assert.Equal((0, 3, 0), (used.Number, Player.GetStarUpMaterialNumber(5101), Player.GetStarUpMaterialNumber(5011)));
        Assert.Equal([5011, 5012], Player.GetBagItemBoxList(Const.ConsumeResourceTypeId.COIN).Select(box => box.BasePropData.ID));
        Assert.Empty(Player.GetBagItemBoxList(7));
    }

    /// <summary>The client waits for all quests when it enters the game. A quest that fails to load must not block that.</summary>
    [Fact]
    public void A_quest_that_fails_to_load_doesn_t_block_the_login()
    {
        Enter();
        // Starts over after the login, so that ReqQuest has to come from the messages below.
        PlayerData.Initialize(force: true);
        Server.Send(MessageId.ReqQuestList, new QuestListAck { QuestList = { 1, 2 } });
        Server.Send(MessageId.ReqQuestInfo, new QuestInfoAck { Uid = 1 });
        // The failure names no quest, but it must still count as the second answer.
        Server.Send(MessageId.ReqQuestInfo, null, ErrorCode.ErrorPassword);
        Until(() => Player.ReqQuest);
        Assert.Equal(1, Assert.Single(Player.Quest).UID);
    }

    [Fact]
    public void A_failed_question_about_a_player_takes_no_later_answer()
    {
        Enter(entry);
        // The node is inactive until the page has its name and its flag, so that both are set when
        // it becomes active.
        var page = new Node(PAGE_PLAYER_INFO_UI) { Active = false }.Add<MenuPanel>();
        page.PageName = page.Node.Name;
        page.RegisterToMenuManager = true;
        page.Node.Active = true;
        page.init();
        var answer = new SCQueryDetailInfoAck { DetailInfo = new UserDetailInfo { BasicInfo = new FriendInfo { UserId = 5 } } };

        MenuHelper.ShowPlayerInfoPage(5);
        Server.Send(MessageId.CSQueryDetailInfoReq, null, ErrorCode.ErrorPassword);
        // Nobody waits for this answer any more. It is still added to the history, which shows
        // that it has arrived, but it must not open the page.
        Push(MessageId.CSQueryDetailInfoReq, answer, () => Player.historyUserInfo.Count == 1);
        Assert.False(page.IsShowed);
        MenuHelper.ShowPlayerInfoPage(5);
        Push(MessageId.CSQueryDetailInfoReq, answer, () => page.IsShowed);
        page.Node.DestroyNow();
    }

    [Fact]
    public void The_arena_s_line_ups_are_filled_and_no_two_heroes_share_a_place()
    {
        Enter(entry, Record(1, level: 9), Record(101, uid: 90), Record(2), Record(3), Record(5));
        Player.ChangePvpFormationSetting(1, 0, Hero(2));
        Player.ChangePvpFormationSetting(1, 3, Hero(3));
        Player.ChangePvpFormationPos(1, 0, 4);
        // Asks for the place that column 0 already took. Column 0 keeps place 4, and column 3 ends
        // at place 1.
        Player.ChangePvpFormationPos(1, 3, 4);
        Player.InitPvpFormation();

        Assert.Equal([4, 1], new[] { 0, 3 }.Select(column => Player.PvpFormationPos[1, column]));
        var attack = Enumerable.Range(0, 5)
            .Select(column => (Hero: Player.PvpFormationSetting[0, column], Place: Player.PvpFormationPos[0, column]))
            .Where(cell => cell.Hero != null).ToList();
        Assert.Equal(attack.Count, attack.Select(cell => cell.Place).Distinct().Count());
        Assert.Equal(attack.Count, attack.Select(cell => cell.Hero!.BaseHeroData.Class).Distinct().Count());
        var points = PlayerCaptainPointTable.Instance.findByLevel(3)!.CaptainPoint;
        // The lower bound of 1 rules out an empty line-up, which would pass the two checks above.
        Assert.InRange(attack.Sum(cell => cell.Hero!.BaseHeroData.CaptainPoint), 1, points);
    }

    [Fact]
    public void Conversations_outlast_the_program()
    {
        var friend = new FriendInfo { UserId = 8, Name = "Ann" };
        var list = new FriendsInfoAck { Friends = { friend } };
        Enter(entry);
        Push(MessageId.ReqFriendsInfo, list, () => Player.IsFriend(8));
        // The name and the text below hold signs such as ; and | that could break a saved text if
        // they weren't escaped.
        Player.AddContact(new FriendInfo { UserId = 9, Name = "B;o&|\\" });
        Player.AddPrivateChat(9, new FriendInfo { UserId = Self }, MsgType.Char, 4, "a;b|c\\");
        Player.AddPrivateChat(Self, new FriendInfo { UserId = 10 }, MsgType.Char, 2, "no");
        // One message more than a conversation keeps. The oldest is dropped, but the unread count
        // still reaches 31.
        for (var i = 1; i <= 31; i++)
            Player.AddPrivateChat(Self, friend, MsgType.Char, 2, $"{i}");
        Player.SaveContacts();
        Assert.Equal((31, 30, null), (Player.GetUnreadNum(8), Player.getPrivateMessage(8)!.Messages.Count, Player.getPrivateMessage(10)));

        Enter(entry);
        Assert.Empty(Player.Contacts);
        Push(MessageId.ReqFriendsInfo, list, () => Player.Contacts.Count > 0);
        var chat = Player.getPrivateMessage(8)!.Messages;
        var written = Player.getPrivateMessage(9)!.Messages[0];
        Assert.Equal((31, "2", "31"), (Player.GetUnreadNum(8), chat[0].Message, chat[^1].Message));
        Assert.Equal(("B;o&|\\", "a;b|c\\", true), (Player.Contacts[0].Name, written.Message, written.IsSender));

        // SaveContacts isn't called after this, so the removal must last into the next login
        // without it.
        Player.RemoveContact(9);
        Enter(entry);
        Push(MessageId.ReqFriendsInfo, list, () => Player.IsFriend(8));
        Assert.Empty(Player.Contacts);
    }

    [Fact]
    public void Chat_lines_appear_in_their_channels_and_the_oldest_are_dropped()
    {
        Enter(entry);
        Player.addLocalSystemMessage(ChatType.WorldChat, "world");
        Player.addLocalSystemMessage(ChatType.ForceChat, "force");
        // Only a force line with a guild's number shows in the force channel. Without it, "force"
        // appears among the system lines alone.
        Player.addLocalSystemMessage(ChatType.ForceChat, "guild", 5ul);
        Assert.Equal(["world", "force", "guild"], Texts(Player.GetChannelMessages(ChatType.SystemChat)));
        Assert.Equal(["guild"], Texts(Player.GetChannelMessages(ChatType.ForceChat)));
        Assert.Equal(["world", "guild"], Texts(Player.MostRecentAllMessage(9)));

        Push(MessageId.ReqFriendsInfo, new FriendsInfoAck { Blacks = { new FriendInfo { UserId = 8 } } }, () => Player.IsBlack(8));
        Player.AddNewMessage(new ChatMessage { Channel = ChatType.WorldChat, Info = new FriendInfo { UserId = 8 } });
        for (var i = 0; i < 50; i++)
            Player.AddNewMessage(new ChatMessage { Channel = ChatType.WorldChat, Message = $"{i}", Info = new FriendInfo { UserId = 9 } });
        // Exactly the 50 lines of player 9 remain, without the earlier "world".
        Assert.Equal((50, "0"), (Player.GetChannelMessages(ChatType.WorldChat).Count, Player.GetChannelMessages(ChatType.WorldChat)[0].Message));
        static IEnumerable<string> Texts(IEnumerable<ChatMessage> lines) => lines.Select(line => line.Message);
    }

    /// <summary>
    /// Checks that the client skips an activity that it can't read, and uses the rest of the list. If one broken activity made the whole list fail,
    /// the player would have to wait on the loading screen until a timeout.
    /// </summary>
    [Fact]
    public void An_activity_that_cannot_be_read_is_left_out()
    {
        Enter();
        var told = 0;
        Player.OnChangeNewActivityConfigDatas.Add(_ => told++);
        // The second text is cut off and can't be parsed. The event is still raised once for the
        // whole message.
        Push(MessageId.NewActivityCfgReq, new NewActivityCfgAckCompress
        {
            Cps = { Text("""{"ncfg":{"id":1}}"""), Text("{broken"), Text("""{"ncfg":{"id":2,"new":5}}""") },
        }, () => told == 1);
        // Activity 1 is sent again and must be updated rather than added twice, while Delids
        // removes activity 2.
        var change = new NewActivityCfgAckCompress { Cps = { Text("""{"ncfg":{"id":1,"priority":3}}""") }, Delids = { 2 } };
        Push(MessageId.NewActivityCfgReq, change, () => told == 2);
        Assert.Equal(3u, Assert.Single(Player.NewActivityConfigDatas).Priority);
        static ByteString Text(string json) => ByteString.CopyFromUtf8(json);
    }

    [Fact]
    public void An_award_that_fails_leaves_the_mail_as_it_was()
    {
        Enter();
        var mails = new MailInfoAck { Mails = { new MailData { Id = 1, HasAward = true, Type = MailType.TitleMail }, new MailData { Id = 2, HasAward = true } } };
        Push(MessageId.ReqMailInfo, mails, () => Player.Mails.Count == 2);
        var taken = new List<ulong>();
        Player.OnMailAwardGet.Add(list => taken.AddRange(list.Select(mail => mail.Id)));

        Player.GetMailAward(1, null);
        Player.GetMailAward(2, null);
        Server.Send(MessageId.ReqGetMailAward, null, ErrorCode.ErrorPassword);
        // Mail 9 isn't in the list, so the event names mail 2 alone.
        Push(MessageId.ReqGetMailAward, new GetMailAwardAck { Id = { 2, 9 } }, () => taken.Count > 0);
        Assert.Equal([2ul], taken);
        Assert.Equal((false, true), (Player.Mails[0].IsGetAward, Player.Mails[1].IsGetAward));
        // Mail 1 still has its award and counts as unread, while mail 2 no longer does.
        Assert.Equal(1, Player.GetTotalMailUnreadNum(isAll: true, isBattle: false));
    }

    [Fact]
    public void Posts_in_the_guild_have_their_rights()
    {
        Enter();
        Player.LGData.UpdateMyLegionInfo(new SCQuerySelfGuildInfoAck
        {
            GuildInfo = new GuildInfo
            {
                GuildId = 1ul << 40,
                PrivilegeList = new GuildPrivilegeList { PrivilegeList = { new GuildPrivilege { GuildTitle = (GuildTitleType)2, Privilege = 8 } } },
                HistoryList = new GuildHistoryInfoList { HistoryList = { Entry(1, "3$A"), Entry(8, "1$A$5"), Entry(1, "broken"), Entry(9, "1$A$x$y") } },
            },
        });
        var guild = Player.LGData;
        // Privilege 8 is bit 3 alone, so right 3 is granted to title 2 but not to the titles -1
        // and 5, which have no entry.
        Assert.True(guild.GetPrivilegeByTitle(2, 2, 3) && guild.GetPrivilegeByTitle(2, 3));
        Assert.False(guild.GetPrivilegeByTitle(3, 2, 3) || guild.GetPrivilegeByTitle(2, 1, 3) || guild.GetPrivilegeByTitle(-1, 3) || guild.GetPrivilegeByTitle(5, 3));
        // Two of the four entries are left out, among them the one of type 8, and the rest are in
        // reverse order.
        Assert.Equal([9, 1], guild.LegionGuildInfo.historyList.Select(entry => entry.Type));
        static GuildHistoryInfo Entry(int type, string param) => new() { Type = type, Param = param };
    }

    [Fact]
    public void Chapters_of_a_biography_open_one_after_the_other()
    {
        Enter(entry, Record(1));
        // Searches for a hero with a chapter that depends on step 1 alone, so the test doesn't
        // rest on fixed ids.
        var hero = Player.BioHeros.First(hero => hero.Steps.Values.Any(chapter => chapter.UnlockFromSteps is [{ Step: 1 }]));
        var next = hero.Steps.Values.First(chapter => chapter.UnlockFromSteps is [{ Step: 1 }]);
        Assert.Equal((LocalBiographyHeroData.Status.Lock, true, true), (hero.BioHeroStatus, hero.Steps[1].IsUnlock, next.IsLock));

        var card = HeroHeroTable.Instance.filter(row => row.Class == hero.HeroClass && row.Use).MaxBy(row => row.Star)!;
        var played = new BioChapterData { Id = 1, BranchesComplete = { true, true, true } };
        Enter(new sc_enter_srv
        {
            BioHeroInfo = new BioHeroInfoAck { Info = { new BioData { Id = (uint)hero.HeroClass, ChapterData = { played } } } },
        }, Record(card.ID, promotion: 9));
        // The login has built a new model, so the hero from before would still show the old state.
        hero = Player.getBioHero(hero.HeroClass)!;
        Assert.True(hero.step(next.StepData.ChapterID)!.IsUnlock);
        // One finished chapter of, say, 4 gives 0.25.
        Assert.Equal(1f / hero.Steps.Count, hero.BioHeroProgress);
    }

    private static NetMsg.ItemInfo Stack(ulong uid, uint id, uint count) => new() { Uid = uid, Id = id, Num = count };
}
