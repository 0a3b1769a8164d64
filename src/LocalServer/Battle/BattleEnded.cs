using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Reports that a player has won or lost a battle. A skipped battle counts as won. The feature that opened the battle, for example a quest, then
/// handles the result. Arena battles aren't reported.
/// </summary>
/// <param name="Battle">The battle, including the enemies' losses. After a defeat, the player can fight the battle again, unless a handler closes
/// it.</param>
/// <param name="Report">The result that the client has sent. Team.CurrentSoldiers contains one number for each hero. After a battle against outlaws,
/// this is the number of soldiers that the hero has left. After any other battle, it is the total health of these soldiers. Team can be null, for
/// example if the player has skipped the battle.</param>
/// <param name="Award">The award for a victory; empty after a defeat. Handlers can change its items before the player gets them.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
