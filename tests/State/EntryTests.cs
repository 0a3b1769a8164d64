/*
 * Checks what the login reply does to the player's model: which parts it fills, what a second
 * login or a reset keeps, and how later answers and level changes build on it. Each test logs in
 * through Enter, with a reply and the hero records it needs, and reads the model from Player. Push
 * sends a message of the server and waits until its condition holds, so the checks after it see
 * the updated model. A new login replaces Player, so a test that compares two models keeps the
 * former one itself.
 */
using Hufu.Game.State;
using Hufu.Heroes.Tests;
using Hufu.Protocol;
using Hufu.Tables;
using Hufu.Tests.Shared;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.State.Tests;

public sealed class EntryTests : HeroTest
{
    [Fact]
    public void The_login_s_data_fills_all_parts_of_the_player_s_model()
    {
        // Some entries test the edges: an item with Id 99999, which the model leaves out, goal 10
        // and hero 1 sent twice, and a contribution of 4294967295, which a signed 32-bit number
        // can't hold.
        var reply = new sc_enter_srv
        {
            PlayerData = new NetMsg.PlayerData
            {
                Id = 7,
                Level = 6,
                FirstName = "A",
                LastName = "B",
                SecondName = "C",
                Contribution = uint.MaxValue,
                Soldiers = { 1, 2, 3 },
                SelectHero = 2,
            },
            Items = new ItemAck { Items = { new NetMsg.ItemInfo { Uid = 10, Id = 101, Num = 5 }, new NetMsg.ItemInfo { Uid = 11, Id = 99999, Num = 5 } } },
            HeroFormation = new HeroFormationAck { Formation = { new Formation { HeroId = { 1, 2 } } } },
            TeamInfo = new TeamInfoAck { Infos = { new TeamInfo { HeroId = { 2 } } } },
            BanquetInfo = new BanquetInfoAck { Info = { new BanquetHeros { Uid = 3 } } },
            QuestList = new QuestListAck { QuestList = { 20, 21 } },
            QuestInfo = { new QuestInfoAck { Uid = 20 }, new QuestInfoAck { Uid = 21 } },
            BioHeroInfo = new BioHeroInfoAck { Info = { new BioData { Id = 1 }, new BioData { Id = 99999 } } },
            BioCountryInfo = new BioCountryInfoAck { Info = { new BioData { Id = 1001 } } },
            CycleBattle = new CycleBattleAck { CurRound = 3 },
            ResourceInfo = new ResourceInfoAck { Info = { new ResourceInfo { Uid = 30 } } },
            TeamRunPath = { new TeamRunPathAck { Position = 2, CurCity = 4, Path = new RunPathAck() } },
            Attrs = new UserAttrs { Attr = { new UserAttr { Key = 10001, Value = 3 } } },
            Tbuffs = new GuildTechUserBuffAck { TBuffs = { new TechUserBuff { Id = 1, Lv = 1 } } },
            Chapter = new ChapterAck { Chapter = { new ChapterData { Currentid = 2, Finishids = { 8 } }, new ChapterData { Currentid = 1 } } },
            Goal = new GoalAck { GoalId = { 10, 10 }, Progress = { 1, 2 } },
            Firsthavehero = new FirstHaveHero { Firsthavehero = { 1, 2, 1 } },
        };
        Enter(reply, Record(1), Record(2));

        Assert.Equal((7, 6, 2, (long)uint.MaxValue), (Player.PlayerId, Player.PlayerLevel, Player.SelectedHero, Player.Contribution));
        Assert.Equal(("AB", "AB.C"), (Player.PlayerName, Player.PlayerFullName));
        // Three counts arrive for six places, and the rest read as zero.
        Assert.Equal([1, 2, 3, 0, 0, 0], Player.Soldiers);
        Assert.Equal(10, Assert.Single(Player.Props).UID);
        Assert.Equal(Hero(2), Player.FormationSetting[0, 1]);
        // The team holds hero 2 only. Hero 1 is therefore no member, yet the question by class
        // still answers yes for 1.
        Assert.True(Player.GetIsTeam(2, FateTeamType.TEAM) && !Player.GetIsTeam(1, FateTeamType.TEAM) && Player.GetClassInTeam(1));
        Assert.Equal((1, 2, 1, 3), (Player.Banquets.Count, Player.Quest.Count, Player.Resources.Count, Player.CycleBattleData.CurrentRound));
        Assert.Equal((LocalBiographyHeroData.Status.Unlock, true), (Player.getBioHero(1)!.BioHeroStatus, Player.BiographyData.CountryData.ContainsKey(1001)));
        Assert.Equal((4, 3u, 1), (Player.TeamMoveData[2]!.CurrentCityId, Player.PlayerAttributeData.GetUserAttrValue(10001), Player.LGData.TechUserBuffDict[1].Lv));
        // Index 0 is the chapter that was sent first, with Currentid 2. Goal 10 came twice, with
        // progress 1 and then 2, and the later value wins. Goal 8 counts as finished because it is
        // among Finishids.
        var chapter = Player.GoalPlayerData.ChapterGoals.GetAt(0).Value;
        Assert.Equal((2, 2, true), (chapter.ChapterId, chapter.Goals[10].Progress, chapter.Goals[8].IsFinish));
        Assert.Equal([1, 2], Player.FirstHaveHeros);
        Assert.True(Player is { ReqHero: true, ReqItem: true, ReqTeam: true, ReqQuest: true, ReqResource: true, ReqTeamRunPath: true, ReqBiography: true });
        Assert.Equal(FuncOpenState.OPENED, Player.FuncOpenData.GetFuncState(FunctionType.BIOGRAPHY));
    }

    [Fact]
    public void A_new_entry_leaves_nothing_of_the_former_model()
    {
        Enter(new sc_enter_srv { PlayerData = new NetMsg.PlayerData { Coin = 5 } });
        var former = Player;
        former.BattleId = 1L << 40;
        former.BattleSceneId = 3;
        former.TutorialType = 2;
        former.addLocalSystemMessage(ChatType.SystemChat, "old");
        var heard = 0;
        former.OnNormalMoneyChanged.Add((_, _) => heard++);
        // A marker that shows below whether the former model still reacts to the menu event.
        former.HeroChallengeData.IsFirstReachHeroChallenge = true;

        Enter();
        // Bit 4 of the mask marks the coins as changed. The wait ends when the new model has them,
        // so a listener on the former one would have had its chance to run.
        Push(MessageId.UpdatePlayerAck, new UpdatePlayerAck { Mask = 1 << 4, Player = new NetMsg.PlayerData { Coin = 9 } }, () => Player.NormalMoney == 9);
        Game.Ui.MenuManager.Instance.sendEvent(Game.Core.Const.UIEvents.EVENT_HERO_CHALLENGE_PLAYER_ENTER_BATTLE);

        Assert.NotSame(former, Player);
        Assert.Equal((0, 5, true), (heard, former.NormalMoney, former.HeroChallengeData.IsFirstReachHeroChallenge));
        // The battle and its scene are carried over to the new model, while the tutorial's type
        // starts at 0 again.
        Assert.Equal((1L << 40, 3, 0), (Player.BattleId, Player.BattleSceneId, Player.TutorialType));
        Assert.Empty(Player.MostRecentAllMessage(9));
    }

    [Fact]
    public void Resetting_the_player_s_model_empties_it_but_keeps_its_listeners()
    {
        Enter(new sc_enter_srv { PlayerData = new NetMsg.PlayerData { Id = 7, Level = 5 } }, Record(1));
        var model = Player;
        var levels = new List<(int, int)>();
        model.OnPlayerLevelChanged.Add((from, to) => levels.Add((from, to)));
        // Without force the model object stays, so the listener above is still attached when the
        // level falls back from 5 to 1.
        PlayerData.Initialize(force: false);

        Assert.Same(model, Player);
        Assert.Equal([(5, 1)], levels);
        Assert.Equal((7, 0, false), (model.PlayerId, model.Heroes.Count, model.ReqItem));
    }

    [Theory]
    [InlineData(ErrorCode.NoError)]
    [InlineData(ErrorCode.ErrorPassword)]
    public void An_answer_without_attributes_lets_the_entry_go_on(ErrorCode error)
    {
        Enter();
        var calls = new List<string>();
        Player.SyncInitUserAttrData(() => calls.Add("entry"));
        Player.PlayerAttributeData.Ask([10001], () => calls.Add("first"));
        Player.PlayerAttributeData.Ask([10001], () => calls.Add("second"));

        // The answer has no body, with or without an error. Only the login's callback may run now,
        // since Ask still waits for attributes.
        Server.Send(MessageId.CSGetUserAttr, null, error);
        Until(() => calls.Count > 0);
        Assert.Equal(["entry"], calls);
        // The real answer serves both waiting callbacks, in the order in which they asked.
        Push(MessageId.CSGetUserAttr, new SCGetUserAttrAck { Userattrs = new UserAttrs { Attr = { new UserAttr { Key = 10001 } } } }, () => calls.Count > 1);
        Assert.Equal(["entry", "first", "second"], calls);
    }

    [Fact]
    public void A_level_is_reported_and_opens_the_arena()
    {
        var reports = new List<string>();
        using var platform = new HeardPlatform((name, _) => reports.Add(name));
        Enter(new sc_enter_srv { PlayerData = new NetMsg.PlayerData { Level = 7 } });
        reports.Clear();
        // Bit 1 marks the level. Its value 7 is the one from the login, so no rise may be
        // reported. The ul suffix is needed because 1 << 40 in 32 bits would become 1 << 8.
        var update = new UpdatePlayerAck { Mask = 1ul << 1 | 1ul << 40, Player = new NetMsg.PlayerData { Level = 7 } };
        Push(MessageId.UpdatePlayerAck, update, () => reports.Count > 1);
        Assert.Equal(["updatePlayerData", "updateBalanceData"], reports);

        update.Player.Level = 8;
        Push(MessageId.UpdatePlayerAck, update, () => Player.PlayerLevel == 8);
        Assert.Equal(["OnPlayerLevelChanged", "updatePlayerData", "levelUp", "updatePlayerData", "updateBalanceData"], reports.Skip(2));
        Assert.True(Player.PlayerLevelUped);
        var features = Player.FuncOpenData;
        // The arena waits in a queue and stays locked until its entry is taken out.
        Assert.Equal((FuncOpenState.LOCKED, FunctionType.ARENARANK), (features.GetFuncState(FunctionType.ARENARANK), features.PeekWaitOpenFunc()));
        features.DequeueWaitOpenList();
        Assert.Equal(FuncOpenState.OPENED, features.GetFuncState(FunctionType.ARENARANK));
        // Opening the arena makes the client ask for its data. The loop drops the requests sent
        // before that one.
        while (Server.Receive().Type != MessageId.CSGetUserArenaInfo)
        {
        }
    }
}
