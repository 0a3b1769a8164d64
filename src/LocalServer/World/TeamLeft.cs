using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>News about a ruler: one of his teams has been sent elsewhere, by him or by the servers. Its new march has begun.</summary>
/// <param name="HadArrived">It stood at the target; else it turned back on its way there.</param>
internal readonly record struct TeamLeft(int Team, RunTargetType Kind, ulong Target, bool HadArrived);
