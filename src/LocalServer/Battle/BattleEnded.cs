using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>News about a ruler: he has won, skipped or lost a battle. Its source moves on; each end is reported once.</summary>
/// <param name="Battle">It has the enemies' losses already. A lost one stays open unless its source closes it.</param>
/// <param name="Report">What the client has said; its team holds soldiers for a troop, and else health.</param>
/// <param name="Award">What he is about to be given for a victory; the source may change its items.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
