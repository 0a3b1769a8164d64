/*
 * Builds the enemies of a team from the design tables. Muster gets the team's row through Row,
 * which refuses the request if the id is unknown, and combines it with the rows of the single
 * enemies. The records are new at each call, so Match can rescale them without changing the
 * tables.
 */
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Battle;

/// <summary>Converts enemies from the design tables into records that contain everything the client needs to build them.</summary>
internal static class EnemyTeams
{
    public static EnemyTeamData Row(Realm realm, int team) =>
        EnemyTeamTableCustom.findById(realm.Tables.Get<EnemyTeamTable>(), team) ?? throw new Refusal(ErrorCode.BattleNotFound);

    public static List<BattleEnemy> Muster(Realm realm, int team)
    {
        var row = Row(realm, team);
        (int[] Ids, int[] Levels)[] skills =
        [
            (row.Skill1, row.SkillLevel1), (row.Skill2, row.SkillLevel2), (row.Skill3, row.SkillLevel3),
            (row.Skill4, row.SkillLevel4), (row.Skill5, row.SkillLevel5),
        ];
        // Needs a team of at most five members, one for each entry of skills. Members beyond the
        // end of Formation get their index as their place. Missing or zero skill levels become 1:
        // Ids [7, 9] with Levels [3] give levels 3 and 1.
        return [.. row.FindMembers(realm.Tables.Get<EnemyEnemyTable>()).Select((member, i) => new BattleEnemy
        {
            Id = (uint)member.Enemy.ID,
            Star = (uint)member.Star,
            Promotion = (uint)member.StarLevel,
            Level = (uint)member.Level,
            Formation = (uint)(i < row.Formation.Length ? row.Formation[i] : i),
            Soldiertype = (uint)member.Enemy.SoldierType,
            Strength = (uint)member.Enemy.Strength,
            Leadership = (uint)member.Enemy.Leadership,
            Wisdom = (uint)member.Enemy.Wisdom,
            Charm = (uint)member.Enemy.Charm,
            Luck = (uint)member.Enemy.Luck,
            Skill = { skills[i].Ids.Select(id => (uint)id) },
            SkillLevel = { skills[i].Ids.Select((_, place) => (uint)Math.Max(1, skills[i].Levels.ElementAtOrDefault(place))) },
        })];
    }
}
