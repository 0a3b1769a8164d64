using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>Compares the strength of armies before a battle, and decides whether the player may skip it.</summary>
internal static class Strength
{
    /// <summary>Player level from which battles can be skipped.</summary>
    public const int VeteranLevel = 8;

    /// <summary>
    /// Factor for the power of the enemies in the gauntlet, which is a series of battles. The page before the battle shows the enemies' power
    /// multiplied by this factor. The power that a team needs to skip the battle is multiplied too.
    /// </summary>
    private const float CycleFactor = 1.3f;

    public static bool GetSkipLevelLimit() => Player.PlayerLevel >= VeteranLevel;

    public static float FactorOf(EnterBattleType kind) => kind == EnterBattleType.CycleBattle ? CycleFactor : 1;

    /// <summary>Returns the power that a team needs to skip the battle.</summary>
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
