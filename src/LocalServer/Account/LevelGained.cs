namespace Hufu.LocalServer.Account;

/// <summary>Event reported when a player has gained one or more levels.</summary>
internal readonly record struct LevelGained(uint Levels);
