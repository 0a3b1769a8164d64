using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// The player's teams for one purpose, for example for the arena or for mini wars. The code calls each team a row. Changes are only local until <see
/// cref="Submit"/> sends them to the server.
/// </summary>
internal abstract class LineUps
{
    public const int Places = LocalTeamInfo.TeamMemberNumber;

    private long[][] before = [];

    public abstract TroopPageType Kind { get; }

    public abstract int Rows { get; }

    public abstract string TitleKey { get; }

    /// <summary>Key of a text that tells the player what these teams are used for. Empty if the page shows no such text.</summary>
    public virtual string PurposeKey => "";

    /// <summary>Name of the icon beside the text that tells the player what these teams are used for.</summary>
    public virtual string PurposeIcon => "";

    /// <summary>
    /// The type of these teams, for finding their active fates. A fate is a bonus for certain heroes who are in the same team. Teams for mini wars
    /// have no fates, so their type is <c>None</c>.
    /// </summary>
    public FateTeamType FateKind => Util.GetTeamTypeByType(Kind);

    /// <summary>
    /// The type of team whose fates are included in the displayed power and number of soldiers. A fate is a bonus for certain heroes who are in the
    /// same team. For most teams, this is their own type. Teams for mini wars have no fates of their own, so their displayed values include the fates
    /// of the marching teams instead.
    /// </summary>
    public virtual FateTeamType PowerKind => FateKind;

    /// <summary>Number of teams between which the player can switch with the arrow buttons.</summary>
    public virtual int RowsToStepThrough => Rows;

    public static LineUps Of(TroopPageType kind) => kind switch
    {
        TroopPageType.PVE => new PveLineUps(),
        TroopPageType.PVP => new PvpLineUps(),
        TroopPageType.MINI_WORLDWAR_TEAM => new MiniWarLineUps(),
        _ => new TeamLineUps(),
    };

    public abstract LocalHeroData? At(int row, int place);

    public abstract void Put(int row, int place, LocalHeroData? hero);

    public abstract string NameOf(int row);

    /// <summary>Sends the changes to the server.</summary>
    /// <param name="shownRow">Index of the team that the page shows. For the arena, only the changes to this team are sent.</param>
    public abstract void Submit(int shownRow);

    /// <summary>Returns the key of a text that explains why no hero can join the team now, or null if heroes can.</summary>
    public virtual string? WhyNoneMayJoin(int row) => null;

    public virtual string? WhyNoneMayLeave(int row) => null;

    /// <summary>
    /// Returns the number of the hero's place, or -1 if the hero isn't found. The places of all teams are numbered in one sequence: 0 to 4 are in the
    /// first team, 5 to 9 in the second team, and so on.
    /// </summary>
    /// <param name="shownRow">Index of the team that the page shows. Only used for the arena. There, only this team is searched, because a hero can
    /// be in both arena teams.</param>
    public virtual int GetMemberIndex(LocalHeroData hero, int shownRow) => Find(hero, 0, Rows);

    /// <summary>Removes a hero from their team. Returns false if they can't leave it now.</summary>
    public virtual bool RemoveHeroFromOtherTeam(LocalHeroData hero)
    {
        if (Find(hero, 0, Rows) is >= 0 and var member)
            Put(member / Places, member % Places, null);
        return true;
    }

    /// <summary>Returns the index of the hero's team, or -1 if they aren't in any.</summary>
    public int GetTeamIndex(LocalHeroData hero, int shownRow) => GetMemberIndex(hero, shownRow) is >= 0 and var member ? member / Places : -1;

    public HeroStanding GetTeamHeroState(LocalHeroData hero, int row)
    {
        if (GetTeamIndex(hero, row) is >= 0 and var his && his != row)
            return HeroStanding.InOtherRow;
        return GetHeros(row).Find(member => member.BaseHeroData.Class == hero.BaseHeroData.Class) switch
        {
            null => HeroStanding.Free,
            var member => member.UID == hero.UID ? HeroStanding.InRow : HeroStanding.TwinInRow,
        };
    }

    public List<LocalHeroData> GetHeros(int row) => [.. Row(row).OfType<LocalHeroData>()];

    /// <summary>Returns the index of the first empty place in a team, or -1 if the team is full.</summary>
    public int GetTeamEmptyIndex(int row) => Row(row).ToList().IndexOf(null);

    public int GetCurrentPower(int row) => GetHeros(row).Sum(hero => hero.GetCurrentPowerOfBuff(PowerKind, row));

    public void Remember() => before = [.. Enumerable.Range(0, Rows).Select(UidsOf)];

    protected IEnumerable<int> ChangedRows() => Enumerable.Range(0, Rows).Where(row => !before[row].SequenceEqual(UidsOf(row)));

    protected int Find(LocalHeroData hero, int firstRow, int rows)
    {
        for (var member = (firstRow + rows) * Places - 1; member >= firstRow * Places; member--)
        {
            if (At(member / Places, member % Places)?.UID == hero.UID)
                return member;
        }

        return -1;
    }

    /// <summary>
    /// Returns the new soldier type for a team, or null if the team can keep its current type. If none of the team's heroes can lead the current
    /// type, the team gets the type of its leader.
    /// </summary>
    protected static SoldierType? BetterSoldierType(LocalTeamInfo team) =>
        Array.Exists(team.Team, hero => hero?.BaseHeroData.SoldierType == team.TeamSoldierType) ? null : team.Leader?.BaseHeroData.SoldierType;

    private IEnumerable<LocalHeroData?> Row(int row) => Enumerable.Range(0, Places).Select(place => At(row, place));

    private long[] UidsOf(int row) => [.. Row(row).Select(static hero => hero?.UID ?? 0)];
}
