using NetMsg;

namespace Hufu.LocalServer.Duels;

/// <summary>Event reported when a duel that a ruler started has been decided.</summary>
internal readonly record struct DuelEnded(ReqVSBattleBegin Request, bool IsWin);
