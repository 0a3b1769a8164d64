using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported once for each battle that a ruler has won, skipped or lost. The feature that created the battle continues from here.
/// </summary>
/// <param name="Battle">The battle, with the enemies' losses already applied. A lost battle stays open unless a handler closes it.</param>
/// <param name="Report">The client's report. After a battle against outlaws, Team contains the number of soldiers left for each hero. After all other
/// battles, it contains the health that these soldiers have left.</param>
/// <param name="Award">The award that the ruler will get for a victory. Handlers may change its items.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
