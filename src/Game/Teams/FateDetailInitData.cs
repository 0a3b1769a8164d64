using Hufu.Game.State;

namespace Hufu.Game.Teams;

/// <summary>The data for the page that shows a team's fates. Fates are bonuses for certain heroes in the same team.</summary>
public sealed record FateDetailInitData(List<LocalHeroData> mHerosID, FateTeamType Type, TroopPageType mPageType, int mTeamIndex);
