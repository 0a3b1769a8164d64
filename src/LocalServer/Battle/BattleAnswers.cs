/*
 * Answers the client's requests to show and change a player's two arena teams. The teams are
 * stored in ArenaPlace as hero ids with a parallel list of positions, and Troop looks up the
 * heroes each time, so a reply shows their current levels and skills.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>Answers about the arena.</summary>
internal static class BattleAnswers
{
    [Answers(MessageId.CSGetUserArenaInfo)]
    public static SCGetUserArenaInfoAck Arena(Player player) =>
        new() { Rank = player.Get<ArenaPlace>().Rank, Troopattack = Troop(player, player.Get<ArenaPlace>().Teams[0]), Troopdefend = Troop(player, player.Get<ArenaPlace>().Teams[1]) };

    [Answers(MessageId.CSUpdateArenaInfo)]
    public static CSUpdateArenaInfo SetArenaTeam(Player player, CSUpdateArenaInfo team)
    {
        // The type is used as an index below, and Troop reads one position for each hero id, so
        // the counts must match.
        Refusal.Unless(team.Type < player.Get<ArenaPlace>().Teams.Length && team.Herouid.Count == team.Formation.Count, ErrorCode.InvalidFormation);
        HeroAnswers.CheckOwn(player, team.Herouid, ErrorCode.InvalidFormation);
        return player.Get<ArenaPlace>().Teams[team.Type] = team;
    }

    private static TroopInfo Troop(Player player, CSUpdateArenaInfo team)
    {
        var troop = new TroopInfo { Username = player.Name, Forceid = player.Record.Force, Title = player.Record.Title };
        for (var i = 0; i < team.Herouid.Count; i++)
        {
            // A missing hero leaves no gap in the result. If the second of three is missing, two
            // entries remain, with the first and third positions.
            if (player.Heroes.Find(team.Herouid[i]) is not { } hero)
                continue;
            troop.General.Add(new BattleEnemy
            {
                Id = hero.Id,
                Heroid = hero.Id,
                Herouid = hero.Udid,
                Level = hero.Level,
                Promotion = hero.StarLevel,
                Formation = (uint)team.Formation[i],
                Skill = { hero.Skills.Select(skill => skill.SkillId) },
                SkillLevel = { hero.Skills.Select(skill => skill.SkillLevel) },
            });
        }
        return troop;
    }
}
