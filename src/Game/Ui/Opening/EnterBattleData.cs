using Shareproto;

namespace Hufu.Game.Ui;

/// <summary>Data for the pages on which the player prepares a battle.</summary>
public sealed record EnterBattleData(
    long BattleId,
    EnterBattleType BattleType,
    bool CannotClose,
    bool IsContinuousBattle,
    int ActivityId = 0,
    int Difficulty = 0,
    RankInfo? RankInfo = null)
{
    public bool IsPvpBattle => BattleType is EnterBattleType.PvpAttack or EnterBattleType.PvpDefense;

    public bool IsBioBattle => BattleType is EnterBattleType.BioHero or EnterBattleType.BioCountry;
}
