namespace Hufu.Game.Startup.Platform;

/// <summary>An item as the platform's store has it, with the price in the player's own currency.</summary>
public sealed record ProductInfo(int id, string productId, string localPrice);
