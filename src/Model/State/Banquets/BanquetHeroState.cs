namespace Hufu.Game.State;

/// <summary>A hero who is a guest at a banquet.</summary>
/// <param name="HeroId">Id of the hero.</param>
/// <param name="Got">Whether the player has recruited the guest by drinking a toast.</param>
/// <param name="Left">Whether the guest has left.</param>
public sealed record BanquetHeroState(int HeroId, bool Got, bool Left);
