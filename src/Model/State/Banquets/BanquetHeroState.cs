namespace Hufu.Game.State;

/// <summary>One guest of a banquet.</summary>
/// <param name="HeroId">The guest's card.</param>
/// <param name="Got">A toast has won the guest for the player.</param>
/// <param name="Left">The guest has gone.</param>
public sealed record BanquetHeroState(int HeroId, bool Got, bool Left);
