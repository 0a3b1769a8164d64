/*
 * Each value is an index into BattleUIManager.UIList, so both orders must match.
 */
namespace Hufu.Pages.Battle;

public enum BattleUIType
{
    BATTLE_UI_BLACK,
    BATTLE_UI_FORMATION,
    BATTLE_UI_ROUTE,
    BATTLE_UI_GAME,
    BATTLE_UI_LEGIONS,
    BATTLE_UI_SKILL_SKIP,
}
