namespace Hufu.Game.Startup.Platform;

/// <summary>An item in the platform's store, with its price in the player's own currency.</summary>
public sealed record ProductInfo(int id, string productId, string localPrice);
