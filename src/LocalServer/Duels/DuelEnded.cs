using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>Reported at the end of a duel that a player has started.</summary>
internal readonly record struct DuelEnded(ReqVSBattleBegin Request, bool IsWin);
