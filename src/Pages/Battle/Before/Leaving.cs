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
    /// Returns the type of target that the player's figure has reached, for example a monster. If the player leaves without fighting, the page makes
    /// the figure walk away from a monster or a war, but not from other targets.
    /// </summary>
    public static TargetType Errand(EnterBattleData battle)
    {
        if (TutorialSystem.Instance.IsLeading || Player.CurrentCityId != NoCity)
            return TargetType.TARGET_NONE;

        // When the player's figure reaches a monster, the target type changes to TARGET_NONE. So this type usually means that the figure is at a
        // monster. Story battles and border patrols are exceptions, because the figure doesn't walk to them.
        var isAtMonster = Player.TargetType == TargetType.TARGET_NONE && !battle.IsBioBattle && battle.BattleType != EnterBattleType.BorderXuncha;
        return isAtMonster ? TargetType.TARGET_MONSTER : Player.TargetType;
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
