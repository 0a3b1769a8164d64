using Hufu.Game.State;

namespace Hufu.Game.Teams;

/// <summary>
/// Argument of the page that shows the fates of a team: bonuses for certain heroes in the same team. Contains the team's heroes, and which team it
/// is.
/// </summary>
public sealed record FateDetailInitData(List<LocalHeroData> mHerosID, FateTeamType Type, TroopPageType mPageType, int mTeamIndex);
