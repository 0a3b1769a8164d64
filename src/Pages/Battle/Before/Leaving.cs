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

    /// <summary>Finds out what the player's figure must move away from when the player leaves without fighting.</summary>
    /// <returns><see cref="TargetType.TARGET_MONSTER"/> for a monster, or <see cref="TargetType.TARGET_WORLD_WAR"/> for a war. With any other value,
    /// the figure doesn't have to move away.</returns>
    public static TargetType Errand(EnterBattleData battle)
    {
        if (TutorialSystem.Instance.IsLeading || Player.CurrentCityId != NoCity)
            return TargetType.TARGET_NONE;

        // The target of the player's figure is cleared when the figure reaches a monster. So if the figure is outside the cities and has no target,
        // the figure stands beside a monster. Story battles and border patrols are excluded, because they aren't fought against this monster.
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
