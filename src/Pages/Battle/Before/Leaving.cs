using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>What the pages before a battle have in common when the player turns back: a story that he is in would be lost.</summary>
internal static class Leaving
{
    private const int NoCity = -1;

    /// <summary>
    /// What the player's figure is out on the roads for. One that has reached its monster stands there without a target. While the guide leads it has none:
    /// it stays where it is, and he is led to the enemy again.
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

    /// <summary>A stray tap beside the page doesn't end a story.</summary>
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
