namespace Hufu.LocalServer.Account;

/// <summary>News about a ruler: he has risen by so many levels.</summary>
internal readonly record struct LevelGained(uint Levels);
