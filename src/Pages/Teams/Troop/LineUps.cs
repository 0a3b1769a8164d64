using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// All rows of one kind in which heroes stand, five places each. Changes go into the player's model at once; <see cref="Submit"/>
/// sends the rows that are no longer what they were at <see cref="Remember"/>.
/// </summary>
internal abstract class LineUps
{
    public const int Places = LocalTeamInfo.TeamMemberNumber;

    private long[][] before = [];

    public abstract TroopPageType Kind { get; }

    public abstract int Rows { get; }

    public abstract string TitleKey { get; }

    /// <summary>The key of what sets troops and line-ups apart; empty where nobody could mistake them.</summary>
    public virtual string PurposeKey => "";

    /// <summary>The sprite beside those words.</summary>
    public virtual string PurposeIcon => "";

    /// <summary>The kind of team whose fates count.</summary>
    public FateTeamType FateKind => Util.GetTeamTypeByType(Kind);

    /// <summary>The kind of team whose bonuses the power of a whole row has.</summary>
    public virtual FateTeamType PowerKind => FateKind;

    /// <summary>So many of the first rows can be reached by the arrows.</summary>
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

    /// <summary>Sends what has changed.</summary>
    /// <param name="shownRow">The row that the player saw last.</param>
    public abstract void Submit(int shownRow);

    /// <summary>The key of the text that says why no hero can join the row now; null when one can.</summary>
    public virtual string? WhyNoneMayJoin(int row) => null;

    public virtual string? WhyNoneMayLeave(int row) => null;

    /// <summary>Five times the row and the place where a hero stands; -1 for a free one.</summary>
    /// <param name="shownRow">Counts where a hero may stand in several rows.</param>
    public virtual int GetMemberIndex(LocalHeroData hero, int shownRow) => Find(hero, 0, Rows);

    /// <summary>Takes a hero out of the row in which he stands; false when he can't leave it.</summary>
    public virtual bool RemoveHeroFromOtherTeam(LocalHeroData hero)
    {
        if (Find(hero, 0, Rows) is >= 0 and var member)
            Put(member / Places, member % Places, null);
        return true;
    }

    /// <summary>The row of a hero; -1 for a free one.</summary>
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

    /// <summary>The first empty place of a row; -1 in a full one.</summary>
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

    /// <summary>The leader's kind of soldiers, when no hero of the team leads the kind that it has; else null.</summary>
    protected static SoldierType? BetterSoldierType(LocalTeamInfo team) =>
        Array.Exists(team.Team, hero => hero?.BaseHeroData.SoldierType == team.TeamSoldierType) ? null : team.Leader?.BaseHeroData.SoldierType;

    private IEnumerable<LocalHeroData?> Row(int row) => Enumerable.Range(0, Places).Select(place => At(row, place));

    private long[] UidsOf(int row) => [.. Row(row).Select(static hero => hero?.UID ?? 0)];
}
