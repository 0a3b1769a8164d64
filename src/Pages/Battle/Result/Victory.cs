using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>What the victory page tells of.</summary>
/// <param name="BattleType">The server's kind of battle.</param>
/// <param name="Award">What was won; null when there is nothing to show.</param>
/// <param name="Allies">The player's heroes as they went into the battle.</param>
/// <param name="BestRank">The player's best rank in the arena before it; 0 for none.</param>
public sealed record Victory(int BattleType, Award? Award, IReadOnlyList<LocalHeroData> Allies, IReadOnlyList<LocalHeroData> Enemies, int BestRank);
