namespace Hufu.LocalServer.Account;

/// <summary>Event reported when a ruler has gained one or more levels.</summary>
internal readonly record struct LevelGained(uint Levels);
