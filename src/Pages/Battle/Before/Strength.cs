using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>How armies are weighed before a battle, and who is so much stronger that he need not fight.</summary>
internal static class Strength
{
    /// <summary>From this level on a player may skip battles.</summary>
    public const int VeteranLevel = 8;

    /// <summary>The enemies of the gauntlet are worth more than their cards say.</summary>
    private const float CycleFactor = 1.3f;

    public static bool GetSkipLevelLimit() => Player.PlayerLevel >= VeteranLevel;

    public static float FactorOf(EnterBattleType kind) => kind == EnterBattleType.CycleBattle ? CycleFactor : 1;

    /// <summary>The power that a team needs to skip the battle.</summary>
    public static float NeededToSkip(EnterBattleData battle)
    {
        var multiple = float.TryParse(ParameterActivityTable.Instance.findByName(ActivityParameter.SKIP_BATTLE_UI_MULTIPLE)?.Value, out var value)
            ? value
            : float.PositiveInfinity;
        return FactorOf(battle.BattleType) * (multiple * GetEnemiesPower(battle));
    }

    private static int GetEnemiesPower(EnterBattleData battle) => battle is { IsPvpBattle: true, RankInfo.Troop: { } troop }
        ? troop.General.Where(static general => general.Heroid != 0).Sum(general => HeroPowerHelper.GetPowerFromBattleEnemy(troop, general))
        : Player.BattleEnemies.Sum(static enemy => EnemyHeroes.OfRecord(enemy).GetCurrentPower());
}
