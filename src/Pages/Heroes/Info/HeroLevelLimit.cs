using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The highest level that the player's heroes can reach. The player's level sets one limit, and the development of the player's country sets another.
/// The lower limit counts.
/// </summary>
/// <param name="OfTheTimes">The limit that the country's development sets.</param>
public readonly record struct HeroLevelLimit(int OfTheTimes)
{
    public int Level => PlayerCommonDataTable.Instance is { NumRows: > 0 } rules
        ? Math.Min((int)rules.row(0).PlayerLevelLimit(new HeroLevelExpressionData()), OfTheTimes)
        : Math.Min(Player.PlayerLevel, OfTheTimes);

    public static HeroLevelLimit At(int stage) =>
        new(TheWorldTrendHelper.GetCurrentStageMaxValueByType(Player.ForceId, stage, TheWorldTrendHelper.HeroLevelRight));

    /// <summary>Returns whether the hero can use another experience book of this kind without exceeding the level limit.</summary>
    public bool Allows(LocalHeroData hero, LocalPropData book) => Level is var most && hero.HeroLevel < most && hero.GetLevelUpHeroByBookExp(book) <= most;

    /// <summary>
    /// Tells the player why the hero can't reach a higher level. Either the player's own level is too low, or the player's country must first finish
    /// another stage of the world's development.
    /// </summary>
    public void Explain(LocalHeroData hero) => MenuHelper.ShowMessageBoxPage(Util._T(
        hero.HeroLevel < OfTheTimes && Level < OfTheTimes ? "LOC_UI_CAMP_PLAYER_LEVEL_LOW" : "LOC_UI_HERO_INFO_UI_LEVEL_UP_LIMIT_BY_WORLD_OBJ"));
}
