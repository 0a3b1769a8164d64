using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// Used by the pages before a battle when the player leaves without fighting. If the battle belongs to a story, the story ends too.
/// </summary>
internal static class Leaving
{
    private const int NoCity = -1;

    /// <summary>
    /// Returns the type of target that the player's figure has reached, for example a monster. Returns TARGET_NONE if the figure is in a city, or
    /// during the tutorial. When the player leaves without fighting, the caller uses the result to decide whether the figure must go back to a city.
    /// </summary>
    /// <remarks>When the figure reaches a monster, <c>Player.TargetType</c> is cleared. This method still returns TARGET_MONSTER then.</remarks>
    public static TargetType Errand(EnterBattleData battle)
    {
        if (TutorialSystem.Instance.IsLeading)
            return TargetType.TARGET_NONE;
        return Player switch
        {
            { CurrentCityId: not NoCity } => TargetType.TARGET_NONE,
            { TargetType: TargetType.TARGET_NONE } when !battle.IsBioBattle && battle.BattleType != EnterBattleType.BorderXuncha => TargetType.TARGET_MONSTER,
            _ => Player.TargetType,
        };
    }

    /// <summary>
    /// Handles a click on the background, which normally leaves the page. During a story the click is ignored, since it may be a mistake.
    /// </summary>
    public static void ByBackground(Action leave)
    {
        if (!Player.IsBioHeroBattle)
            leave();
    }

    public static void Ask(bool isInStory, Action leave)
    {
        if (!isInStory)
        {
            leave();
            return;
        }

        MenuHelper.Confirm(Util._T("LOC_UI_FONT_SANS_BIO_IS_CUREENT_LEAVE"), leave);
    }

    public static void EndStory()
    {
        Player.IsBioHeroBattle = Player.IsBioHero = false;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_BIO_HERO_INFO_STORY);
    }
}
