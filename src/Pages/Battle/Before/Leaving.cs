using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>Shared by the pages before a battle: handles the player turning back, which ends a story in progress.</summary>
internal static class Leaving
{
    private const int NoCity = -1;

    /// <summary>
    /// Returns the target that the player's figure has travelled to; none if it is in a city. The model no longer contains a monster as the target
    /// once the figure has reached it, so this case is handled here. During the tutorial the result is always none: the figure stays where it is, and
    /// the guide leads the player back to the enemy.
    /// </summary>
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

    /// <summary>Leaves after a click beside the page. During a story such a click is ignored, since it may be a mistake.</summary>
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
