/*
 * Gathers a player's present state into one message by reading the player's parts directly and
 * asking the answer classes of other areas for their sections. The record is cloned, while most
 * other sections are built by the part or class that owns the data. Values of the realm, such as
 * the season number and the current time, are added alongside the player's own.
 */
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Court;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.Weapons;
using Hufu.LocalServer.World;
using NetMsg;
using Onlineproto;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>Builds the reply to a client that enters the game, with everything that it needs to start playing.</summary>
internal static class Snapshot
{
    /// <summary>
    /// Reads through Get, so the parts come from the realm's store under the player's id. The
    /// adventure, mail and friends sections are sent as empty messages. TeamRunPath gets one entry
    /// per team index, 0 to 4, in that order.
    /// </summary>
    public static sc_enter_srv Of(Player player)
    {
        var realm = player.Realm;
        // The initializers run from top to bottom, so the record is copied first. If a later call
        // changed the record, PlayerData would still hold the earlier values.
        return new sc_enter_srv
        {
            PlayerData = player.Record.Clone(),
            Heroes = player.Get<HeroRoster>().Show(),
            Items = new ItemAck { Items = { player.Items } },
            HeroFormation = HeroAnswers.Formations(player),
            TeamInfo = TeamAnswers.Teams(player),
            BanquetInfo = BanquetAnswers.Feasts(player),
            QuestList = player.Get<QuestLog>().List(),
            QuestInfo = { player.Get<QuestLog>().Quests.Select(player.Get<QuestLog>().Show) },
            HeroFriendship = HeroAnswers.Friendship(player),
            HeroGeneralSoul = HeroAnswers.Souls(player),
            UserLearnVsCd = player.Get<Lessons>().Show(),
            BioHeroInfo = StoryAnswers.Heroes(player),
            BioCountryInfo = StoryAnswers.Countries(player),
            AdvantureInfo = new AdvantureInfoAck(),
            CycleBattle = World.Gauntlet.Show(player),
            ResourceInfo = player.Get<ResourcePoints>().Show(),
            ForceResourceInfo = ResourceAnswers.All(player),
            MailInfo = new MailInfoAck(),
            FriendsInfo = new FriendsInfoAck(),
            TeamRunPath = { Enumerable.Range(0, Player.TeamCount).Select(player.Get<World.Marches>().Show) },
            Goal = GoalAnswers.Progress(player),
            Chapter = GoalAnswers.Chapters(player),
            AllCityForces = MapAnswers.AllCities(player),
            Attrs = new UserAttrs { Attr = { player.Get<RulerAttributes>().All } },
            SrvStarttime = realm.StartTime,
            RegTime = player.Record.RegTime,
            Firsthavehero = new FirstHaveHero { Firsthavehero = { player.Get<HeroBook>().Known } },
            Atlashero = new AtlasHero { Atlashero = { player.Get<HeroBook>().Opened } },
            Newadv = AdventureAnswers.Show(player),
            Equips = { player.Get<Armoury>().Weapons },
            ScriptId = realm.Get<Season>().Number,
            Tbuffs = player.Get<Technologies>().Show(),
            Servtime = realm.Now,
        };
    }
}
