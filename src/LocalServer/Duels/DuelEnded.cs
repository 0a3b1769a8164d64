using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>News about a ruler: the duel that he asked for is decided.</summary>
internal readonly record struct DuelEnded(ReqVSBattleBegin Request, bool IsWin);
