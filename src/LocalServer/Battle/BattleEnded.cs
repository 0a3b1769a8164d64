using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Event reported when a player has won, skipped or lost a battle. The feature that opened the battle, for example a quest, then handles the result.
/// </summary>
/// <param name="Battle">The battle, with the enemies' losses already applied. After a defeat, the battle stays open, so that the player can fight it
/// again. A handler can close it.</param>
/// <param name="Report">The client's report. Team.CurrentSoldiers contains one number for each hero. After a battle against outlaws, this is the
/// number of the hero's remaining soldiers. After any other battle, it is the total health of the remaining soldiers.</param>
/// <param name="Award">The award that the player will get for a victory. Handlers may change its items.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
