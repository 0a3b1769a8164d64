using Hufu.Game.State;

namespace Hufu.Game.Teams;

/// <summary>What the page of fates is told: the heroes who stand together, and where.</summary>
public sealed record FateDetailInitData(List<LocalHeroData> mHerosID, FateTeamType Type, TroopPageType mPageType, int mTeamIndex);
