using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>A team of heroes with their soldiers.</summary>
public sealed class LocalTeamInfo
{
    public const int TeamMemberNumber = 5;

    /// <summary>
    /// Id of the marching group that this team has joined; 0 if the team marches alone. In mini wars, this is the team's index instead.
    /// </summary>
    public long LegionId { get; set; }

    /// <summary>The hero at each place of the team. Elements for empty places are null.</summary>
    public LocalHeroData?[] Team { get; } = new LocalHeroData?[TeamMemberNumber];

    public int[] CurrentSoldiers { get; } = new int[TeamMemberNumber];

    public int[] TotalSoldiers { get; } = [1, 1, 1, 1, 1];

    public SoldierType TeamSoldierType { get; set; }

    /// <summary>The first hero of the team. Null if the team is empty.</summary>
    public LocalHeroData? Leader => Array.Find(Team, static hero => hero != null);

    public int GetCurrentSoldier() => SumOfMembers(CurrentSoldiers);

    public int GetTotalSoldier() => SumOfMembers(TotalSoldiers);

    /// <summary>Adds up the power of the team's heroes, including the bonuses that they get in this team.</summary>
    /// <param name="isEnemy">Whether this is an opponent's team. Its heroes don't get the player's bonuses.</param>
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
