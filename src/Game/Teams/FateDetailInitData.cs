using Hufu.Game.State;

namespace Hufu.Game.Teams;

/// <summary>Argument of the fates page: the heroes of a team, and which team it is.</summary>
public sealed record FateDetailInitData(List<LocalHeroData> mHerosID, FateTeamType Type, TroopPageType mPageType, int mTeamIndex);
