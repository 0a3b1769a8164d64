using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>One team: its heroes, the soldiers they lead and their kind.</summary>
public sealed class LocalTeamInfo
{
    public const int TeamMemberNumber = 5;

    /// <summary>The cluster that the team has joined, 0 for none; of a team for the mini war its place.</summary>
    public long LegionId { get; set; }

    /// <summary>The hero in each place; null for an empty one.</summary>
    public LocalHeroData?[] Team { get; } = new LocalHeroData?[TeamMemberNumber];

    public int[] CurrentSoldiers { get; } = new int[TeamMemberNumber];

    public int[] TotalSoldiers { get; } = [1, 1, 1, 1, 1];

    public SoldierType TeamSoldierType { get; set; }

    /// <summary>The hero in the first place that is taken.</summary>
    public LocalHeroData? Leader => Array.Find(Team, static hero => hero != null);

    public int GetCurrentSoldier() => SumOfMembers(CurrentSoldiers);

    public int GetTotalSoldier() => SumOfMembers(TotalSoldiers);

    /// <summary>The power of all members with the buffs and fates of a team of that kind and place.</summary>
    public int GetTeamPower(FateTeamType type, int teamIndex, bool isEnemy)
    {
        var power = 0;
        foreach (var hero in Team)
        {
            if (hero != null)
                power += hero.GetCurrentPowerOfBuff(type, teamIndex, isEnemy);
        }

        return power;
    }

    private int SumOfMembers(int[] soldiers)
    {
        var sum = 0;
        for (var place = 0; place < TeamMemberNumber; place++)
            sum += Team[place] == null ? 0 : soldiers[place];
        return sum;
    }
}
