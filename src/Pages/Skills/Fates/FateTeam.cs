using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Skills;

/// <summary>
/// One of the player's teams: a troop, a formation or an arena team. The team's members determine its active fates. A fate is a bonus for having
/// certain heroes in the same team.
/// </summary>
public readonly record struct FateTeam(FateTeamType Kind, int Index)
{
    public static readonly FateTeam None = new(FateTeamType.None, -1);

    public TroopPageType PageType => Kind switch
    {
        FateTeamType.PVE => TroopPageType.PVE,
        FateTeamType.PVP => TroopPageType.PVP,
        _ => TroopPageType.TEAM,
    };

    public string Name => Kind == FateTeamType.None ? "" : Util.GetTeamName(PageType, Index);

    public List<LocalHeroData> Members => Kind == FateTeamType.None ? [] : [.. EffectData.Instance.Group(Kind, Index).OfType<LocalHeroData>()];

    public static List<FateTeam> Of(LocalHeroData hero) =>
    [
        .. from kind in (FateTeamType[])[FateTeamType.TEAM, FateTeamType.PVE, FateTeamType.PVP]
           from index in EffectData.Instance.GroupsOf(kind, hero.UID)
           select new FateTeam(kind, index),
    ];

    /// <summary>
    /// Chooses which of a hero's teams the page shows next. Call this when the page changes to another hero, or when the hero's teams have changed.
    /// If possible, the new team has the same type as this team. If the hero has no team, the result is <see cref="None"/>.
    /// </summary>
    /// <param name="teams">All teams that the hero belongs to.</param>
    public FateTeam SuccessorAmong(List<FateTeam> teams)
    {
        if (teams.Count == 0)
            return None;
        var kind = teams.Select(static team => team.Kind).Contains(Kind) ? Kind : teams[0].Kind;
        if (kind == FateTeamType.PVE)
            return teams.FindLast(IsOfKind);
        return teams.Contains(this) ? this : teams.Find(IsOfKind);

        bool IsOfKind(FateTeam team) => team.Kind == kind;
    }
}
