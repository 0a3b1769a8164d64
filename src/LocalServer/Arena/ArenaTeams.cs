using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Arena;

/// <summary>
/// Reads and changes a player's two arena teams: the team for attacks and the team for defence. The client calculates the fights, so the server sends
/// it everything that affects a team's strength.
/// </summary>
internal static class ArenaTeams
{
    public const int Attack = 0;
    public const int Defence = 1;

    private const ulong Cells = 15;

    /// <summary>Returns a team with one entry for each slot. The entry of an empty slot has no hero id.</summary>
    public static TroopInfo Show(Player player, int type)
    {
        var team = player.Peek<ArenaPlace>().Teams[type];
        var record = player.Peek<RulerRecord>().Data;
        return new TroopInfo
        {
            Username = player.Peek<RulerRecord>().Name,
            Forceid = record.Force,
            Guildid = record.GuildId,
            Title = record.Title,
            Atlashero = { player.Peek<HeroBook>().Opened },
            General = { team.Herouid.Zip(team.Formation, (id, cell) => player.Heroes.Find(id) is { } hero ? OfHero(player, hero, (uint)cell) : new BattleEnemy()) },
        };
    }

    /// <summary>
    /// Describes a hero as an enemy in a battle. The description contains all values, because this enemy isn't in the client's enemy table.
    /// </summary>
    public static BattleEnemy OfCard(HeroHeroData card, uint level, uint promotion) => new()
    {
        Heroid = (uint)card.ID, Star = (uint)card.Star, Soldiertype = (uint)card.SoldierType, Level = level, Promotion = promotion,
        Strength = (uint)card.Strength, Leadership = (uint)card.Leadership, Wisdom = (uint)card.Wisdom, Charm = (uint)card.Charm, Luck = (uint)card.Luck,
    };

    [Answers(MessageId.CSGetUserArenaInfo)]
    private static SCGetUserArenaInfoAck Own(Player player) =>
        new() { Rank = player.Get<ArenaPlace>().Rank, Troopattack = Show(player, Attack), Troopdefend = Show(player, Defence) };

    [Answers(MessageId.CSUpdateArenaInfo)]
    private static CSUpdateArenaInfo Set(Player player, CSUpdateArenaInfo team)
    {
        Refusal.Unless(team.Type <= Defence && team.Herouid.Count == team.Formation.Count && team.Formation.All(cell => cell < Cells), ErrorCode.InvalidFormation);
        HeroAnswers.CheckOwn(player, team.Herouid, ErrorCode.InvalidFormation);
        return player.Get<ArenaPlace>().Teams[team.Type] = team;
    }

    private static BattleEnemy OfHero(Player player, HeroInfo hero, uint cell)
    {
        var shown = OfCard(Recruiting.Card(player, hero), hero.Level, hero.StarLevel);
        shown.Herouid = hero.Udid;
        shown.Formation = cell;
        shown.Strength += hero.ExtraStrength?.Lv ?? 0;
        shown.Leadership += hero.ExtraLeadership?.Lv ?? 0;
        shown.Wisdom += hero.ExtraWisdom?.Lv ?? 0;
        shown.Charm += hero.ExtraCharm?.Lv ?? 0;
        shown.Luck += hero.ExtraLuck?.Lv ?? 0;
        shown.Skill.Add(hero.Skills.Select(skill => skill.SkillId));
        shown.SkillLevel.Add(hero.Skills.Select(skill => skill.SkillLevel));
        shown.Effs.Add(HeroWorth.WeaponEffects(player, hero).Select(effect => effect.Clone()));
        return shown;
    }
}
