using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The player's progress in the gauntlet, and the next enemy. The gauntlet is a series of battles, called "cycle battle" in the code.
/// </summary>
public sealed class LocalCycleBattleData
{
    private Countdown cooldown;

    public Notice OnCycleBattleChange { get; } = new();

    public Notice OnCycleBattleEnemyChange { get; } = new();

    public int MaxDifficulty { get; private set; }

    public int CurrentDifficulty { get; private set; }

    public int CurrentRound { get; private set; }

    public int MaxRound { get; private set; }

    public int ResetTimes { get; private set; }

    /// <summary>Seconds until the player can fight the next round.</summary>
    public int CdTime => cooldown.Left;

    /// <summary>Id of the road on which the enemy is waiting.</summary>
    public int EnemyPath { get; private set; }

    /// <summary>Where on the road the enemy of the next battle is waiting: 0 is the start of the road, 1 is its end.</summary>
    public float Percent { get; private set; }

    public long BattleId { get; private set; }

    public int EnemyTeam { get; private set; }

    public void UpdateCycleBattle(CycleBattleAck progress)
    {
        MaxDifficulty = (int)progress.MaxDifficulty;
        CurrentDifficulty = (int)progress.CurDifficulty;
        CurrentRound = (int)progress.CurRound;
        ResetTimes = (int)progress.LeftUnlockTimes;
        cooldown = Countdown.Of((int)progress.LeftTime);
        MaxRound = (int)progress.MaxRound;
        OnCycleBattleChange.Raise();
    }

    public void UpdateCycleBattleInfo(CycleBattleInfoAck enemy)
    {
        EnemyPath = (int)enemy.EnemyPath;
        Percent = enemy.Percent;
        BattleId = (long)enemy.BattleId;
        EnemyTeam = (int)enemy.EnemyTeam;
        OnCycleBattleEnemyChange.Raise();
    }
}
