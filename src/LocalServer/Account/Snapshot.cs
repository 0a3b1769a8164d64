using Hufu.LocalServer.World;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>Puts together all that a client must know to start playing a ruler.</summary>
internal static class Snapshot
{
    /// <summary>The design data's season.</summary>
    private const uint Season = 1;

    public static sc_enter_srv Of(Player player)
    {
        var realm = player.Realm;
        return new sc_enter_srv
        {
            PlayerData = player.Record.Clone(),
            Heroes = new HeroAck { Heros = { player.Heroes.Select(player.Show) } },
            Items = new ItemAck { Items = { player.Items } },
            HeroFormation = new HeroFormationAck { Formation = { player.Formations } },
            TeamInfo = new TeamInfoAck { Infos = { player.Teams } },
            BanquetInfo = Heroes.BanquetAnswers.Feasts(player),
            QuestList = new QuestListAck { QuestList = { player.Quests.Select(quest => quest.Uid) } },
            QuestInfo = { player.Quests },
            HeroFriendship = new HeroFriendshipAck { HeroFri = { player.Friendship } },
            HeroGeneralSoul = new HeroGeneralSoulAck { HeroSoul = { player.Souls } },
            UserLearnVsCd = new UserLearnVsCDAck(),
            BioHeroInfo = Quests.StoryAnswers.Heroes(player),
            BioCountryInfo = Quests.StoryAnswers.Countries(player),
            AdvantureInfo = new AdvantureInfoAck(),
            CycleBattle = Battle.BattleAnswers.CycleBattle(player),
            ResourceInfo = player.Resources.Show(),
            ForceResourceInfo = ResourceAnswers.All(player),
            MailInfo = new MailInfoAck(),
            FriendsInfo = new FriendsInfoAck(),
            TeamRunPath = { Enumerable.Range(0, Player.TeamCount).Select(team => Camp.TeamAnswers.ShowMarch(player, team)) },
            Goal = Quests.GoalAnswers.Progress(player),
            Chapter = Quests.GoalAnswers.Chapters(player),
            AllCityForces = MapAnswers.AllCities(player),
            Attrs = new UserAttrs { Attr = { player.Attributes } },
            SrvStarttime = realm.StartTime,
            RegTime = player.Record.RegTime,
            Firsthavehero = new FirstHaveHero { Firsthavehero = { player.KnownHeroes } },
            Atlashero = new AtlasHero { Atlashero = { player.AtlasHeroes } },
            Newadv = Quests.AdventureAnswers.Show(player),
            Equips = { player.Weapons },
            ScriptId = Season,
            Tbuffs = new GuildTechUserBuffAck(),
            Servtime = realm.Now,
        };
    }
}
