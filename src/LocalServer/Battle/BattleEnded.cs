using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported once for each battle that a ruler has won, skipped or lost. The feature that created the battle continues from here.
/// </summary>
/// <param name="Battle">The battle, with the enemies' losses already applied. A lost battle stays open unless a handler closes it.</param>
/// <param name="Report">The client's report. Its Team.CurrentSoldiers lists what is left of each hero's soldiers: their number after a battle against
/// outlaws, their total health after any other battle.</param>
/// <param name="Award">The award that the ruler will get for a victory. Handlers may change its items.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
