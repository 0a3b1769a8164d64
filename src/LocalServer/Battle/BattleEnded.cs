using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>
/// Reports that a player has won, skipped or lost a battle. The feature that opened the battle, for example a quest, then handles the result. Arena
/// battles aren't reported.
/// </summary>
/// <param name="Battle">The battle. The enemies' losses from the report are already included. After a defeat, the player can fight the battle again,
/// unless a handler closes it.</param>
/// <param name="Report">The result that the client has sent. Team can be null, for example if the player has skipped the battle. Team.CurrentSoldiers
/// contains one number for each hero. After a battle against outlaws, this is the number of soldiers that the hero has left. After any other battle,
/// it is the total health of these soldiers.</param>
/// <param name="Award">The award for a victory. Handlers can change its items before the player gets them. Empty after a defeat.</param>
internal readonly record struct BattleEnded(Encounter Battle, ReqBattleEnd Report, Award Award)
{
    public bool IsWin => Report.Victory;
}
