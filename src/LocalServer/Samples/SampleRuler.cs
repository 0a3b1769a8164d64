using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Samples;

/// <summary>A ruler in the middle of his career, for pictures and played tests of everything that needs one.</summary>
internal static class SampleRuler
{
    private const uint Force = 5;
    private const uint Capital = 5;
    private const int HeroCount = 20;
    private const uint TutorialDone = 1000;

    /// <summary>The feast that comes with his rank.</summary>
    private const int VictoryFeast = 3;

    /// <summary>Where the first four teams march; the fifth guards the home.</summary>
    private static readonly uint[] destinations = [25, 6, 21, 7];

    public static void Furnish(Player player)
    {
        var realm = player.Realm;
        SetRecord(player, realm);
        GiveHeroes(player);
        foreach (var item in realm.Tables.Get<ItemPropTable>())
        {
            if (item.IsOpen)
                Bag.Put(player, (uint)item.ID, 1 + (uint)(item.ID * 7 % 30));
        }
        BuildCamp(player);
        SendTeams(player);
        CityHall.Renew(player);
        BeginWork(player);
        WriteLetters(player);
        TellStories(player);
        ArmHeroes(player);
        BanquetAnswers.Open(player, VictoryFeast);
        player.Resources.Advance();
        player.ArenaRank = 36;
        player.Chapter = 1;
        foreach (var friend in realm.Players.Values.Where(other => other != player && other.Record.Force == Force).Take(4))
            player.Friends.Add(friend.Id);
    }

    private static void SetRecord(Player player, Realm realm)
    {
        var record = player.Record;
        record.LastName = realm.Say("Zhao Lin", "赵麟");
        (record.Level, record.Exp, record.VipLevel, record.Icon) = (42, 21_500, 3, 1);
        (record.Force, record.CampCityId, record.CityId) = (Force, Capital, (int)Capital);
        (record.Rank, record.Title, record.NewGuide) = (7, 13, TutorialDone);
        (record.Coin, record.Gold, record.Bindgold) = (1_284_000, 3_260, 540);
        (record.Stamina, record.Wood, record.Stone, record.Iron) = (386_000, 214_000, 158_000, 96_500);
        (record.Contribution, record.ContributionTotal, record.Reputation, record.Exploit) = (18_400, 52_300, 9_750, 6_420);
        uint[] soldiers = [12_000, 4_200, 3_100, 0, 8_600, 5_400];
        for (var i = 0; i < soldiers.Length; i++)
            record.Soldiers[i] = soldiers[i];
    }

    /// <summary>His own side's heroes first, then those who have joined him from elsewhere.</summary>
    private static void GiveHeroes(Player player)
    {
        var classes = player.Realm.Tables.Get<HeroHeroClassTable>();
        var cards = player.Realm.Tables.Get<HeroHeroTable>()
            .filter(card => card.Use)
            .OrderByDescending(card => HeroHeroClassTableCustom.findById(classes, card.Class)?.Force == Force)
            .Take(HeroCount)
            .ToArray();
        for (var i = 0; i < cards.Length; i++)
        {
            var hero = Recruiting.Give(player, (uint)cards[i].ID, level: (uint)(44 - i), starLevel: (uint)Math.Max(0, 4 - i / 4));
            hero.Exp = (uint)(i * 137);
            hero.ExtraStrength.Lv = (uint)(12 - i / 2);
            hero.ExtraWisdom.Lv = (uint)(i / 2);
            player.Souls.Add(new HeroGeneralSoul { HeroClass = (uint)cards[i].Class, Num = (uint)(5 + i * 3) });
        }
        foreach (var skill in player.Heroes.SelectMany(hero => hero.Skills).DistinctBy(skill => skill.SkillId).Take(6))
            player.SkillFragments.Add(skill.SkillId, 2 + skill.SkillId % 7);
        player.AtlasHeroes.UnionWith(player.KnownHeroes.Take(HeroCount - 4));
        var heroes = player.Heroes.Select(hero => hero.Udid).ToArray();
        player.Formations[0].HeroId.Add(heroes[..5]);
        for (var team = 0; team < player.ArenaTeams.Length; team++)
            player.ArenaTeams[team] = new CSUpdateArenaInfo { Type = (uint)team, Herouid = { heroes[..5] }, Formation = { 0, 1, 2, 3, 4 } };
    }

    private static void BuildCamp(Player player)
    {
        for (var type = CampType.BaseCamp; type <= CampType.SwapCamp; type++)
            player.Camp.SetLevel(type, type == CampType.BaseCamp ? 12 : (uint)(11 - (int)type % 4));
        player.Camp.Building(CampType.MarketCamp).Stored = 9_000;
        player.Camp.Building(CampType.FarmlandCamp).Stored = 14_000;
        player.Camp.Building(CampType.BarrackCamp).Ready = player.Realm.Now + 5_400;
    }

    private static void SendTeams(Player player)
    {
        var heroes = player.Heroes.Select(hero => hero.Udid).ToArray();
        for (var team = 0; team < Player.TeamCount; team++)
            TeamAnswers.Fill(player, team, heroes.Skip(team * 4).Take(4).Append(0ul));
        for (var team = 0; team < destinations.Length; team++)
        {
            player.Teams[team].SoldierType = (uint)team;
            var way = player.Realm.Land.FindWay(Capital, destinations[team], begun: 0.15f + 0.1f * team);
            player.Marches[team] = new March(player.Realm.Land, new RunPathAck { Path = way, State = RunState.Runing });
        }
    }

    /// <summary>One job is under way, one is done and waits for its pay.</summary>
    private static void BeginWork(Player player)
    {
        var quests = player.Quests.ToArray();
        (quests[0].State, quests[0].Data.Agriculture.CurTarget) = (QuestState.AcceptQuest, quests[0].Data.Agriculture.Target / 3);
        (quests[1].State, quests[1].Data.Business.CurTarget) = (QuestState.FinishQuest, quests[1].Data.Business.Target);
    }

    /// <summary>He has heard the first chapters, and come upon an adventure of each giver.</summary>
    private static void TellStories(Player player)
    {
        var tables = player.Realm.Tables;
        foreach (var chapter in tables.Get<BiographyHeroChapterTable>().filter(chapter => chapter is { InUse: true, ChapterID: 1 }).Take(3))
            StoryAnswers.MarkSeen(player, new StoryChapter(IsHero: true, (uint)chapter.HeroID, 1), 0);
        if (tables.Get<BiographyCountryChapterTable>() is { NumRows: > 0 } countries)
            StoryAnswers.MarkSeen(player, new StoryChapter(IsHero: false, (uint)countries.row(0).CountryID, (uint)countries.row(0).ChapterID), 0);
        const uint IsOpen = 1;
        foreach (var adventure in tables.Get<NewAdvEventTable>().filter(_ => true).DistinctBy(adventure => adventure.GroupID))
        {
            player.Adventures.Add(new NetMsg.NewAdvEventData
            {
                Eid = adventure.ID,
                Wid = adventure.GroupID,
                Gt = player.Realm.Now,
                State = IsOpen,
                Ctid = Capital,
            });
        }
    }

    private static void ArmHeroes(Player player)
    {
        var heroes = player.Heroes.ToArray();
        var weapons = player.Realm.Tables.Get<WeaponBasicTable>();
        for (var i = 0; i < weapons.NumRows; i++)
        {
            var weapon = WeaponAnswers.Forge(player, (uint)weapons.row(i).ID);
            if (i % 3 != 2)
                weapon.Herouid = heroes[i % heroes.Length].Udid;
        }
    }

    private static void WriteLetters(Player player)
    {
        var realm = player.Realm;
        player.Mails.Welcome();
        player.Mails.Receive(
            MailType.TitleMail,
            realm.Say("The Chancellery", "尚书台"),
            realm.Say("Your salary has arrived", "俸禄已到"),
            realm.Say("The court thanks you for your service. Your salary for this season is enclosed.", "朝廷感念主公勤勉，特奉上本季俸禄。"),
            Treasury.Reckon(player, 637),
            TimeSpan.FromHours(3));
        player.Mails.Receive(
            MailType.WorldWarMail,
            realm.Say("The General Staff", "都督府"),
            realm.Say("The siege of Jiangling", "江陵攻城战"),
            realm.Say("Our banners stand before Jiangling. Bring your soldiers before the gates are shut.", "我军已兵临江陵城下，请主公速率部众前来助战。"),
            age: TimeSpan.FromHours(9));
        player.Mails.Receive(
            MailType.BattleResourcesSoldierMail,
            realm.Say("A Scout", "斥候"),
            realm.Say("The granary guards are beaten", "击退粮仓守军"),
            realm.Say("Your second team has beaten the guards and brings home what they kept.", "第二队击退守军，满载而归。"),
            Treasury.Reckon(player, 504),
            TimeSpan.FromDays(1));
        player.Mails.Receive(
            MailType.SystemMail,
            realm.Say("The Strategist", "军师"),
            realm.Say("On the art of winning", "论用兵之道"),
            realm.Say("He wins who knows when to fight and when not to fight.", "知可以战与不可以战者胜。"),
            age: TimeSpan.FromDays(2),
            isRead: true);
    }
}
