using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>The data of the victory page.</summary>
/// <param name="BattleType">The server's number for the kind of battle.</param>
/// <param name="Award">The award; null if there is nothing to show.</param>
/// <param name="Allies">The player's heroes as they were at the start of the battle.</param>
/// <param name="BestRank">The player's best arena rank before the battle; 0 for none.</param>
public sealed record Victory(int BattleType, Award? Award, IReadOnlyList<LocalHeroData> Allies, IReadOnlyList<LocalHeroData> Enemies, int BestRank);
