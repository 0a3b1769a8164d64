namespace Hufu.LocalServer.World;

/// <summary>News about a ruler: one of his teams has come to the end of its march.</summary>
internal readonly record struct TeamArrived(int Team, March March);
