using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Tutorial;

/// <summary>Waits until the player has entered a city. The steps after this one lead to the city's mansion.</summary>
public sealed class ChapterActionGiftMainUI() : ChapterActionBase(
    null, (PAGE_CITY, CHAPTER_HERO_GIFT_PAGE_CITY), Light.None, (PAGE_CITY, CHAPTER_HERO_GIFT_PAGE_CITY));

/// <summary>Points at the mansion, a building on the city's page.</summary>
public sealed class ChapterActionGiftCityPage() : ChapterActionBase(
    (PAGE_CITY, CHAPTER_HERO_GIFT_PAGE_CITY), (PAGE_CITY, CHAPTER_HERO_GIFT_PAGE_CITY), Light.Ring);

/// <summary>Points at the button that opens the page of the player's advisers.</summary>
public sealed class ChapterActionHeroChallengeMainUI() : ChapterActionBase(
    (PAGE_MAIN, CHAPTER_HERO_CHALLENGE_MAIN_UI), (PAGE_MILITARYGUIDE, CHAPTER_HERO_CHALLENGE_MILITARY), Light.Ring);

/// <summary>On the page of the advisers, points at the button that opens the list of heroes who offer training duels.</summary>
public sealed class ChapterActionHeroChallengeGuide() : ChapterActionBase(
    (PAGE_MILITARYGUIDE, CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN), (PAGE_HEROGUIDEVS, CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN), Light.Frame);

/// <summary>Points at the button that shows the heroes who teach attributes.</summary>
public sealed class ChapterActionLearnPropertyGuide() : ChapterActionBase(
    (PAGE_MILITARYGUIDE, CHAPTER_HERO_LEARNPROPERTY_MILITARY_GUIDE_BTN), (PAGE_HEROGUIDEVS, CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN), Light.Frame);

/// <summary>Points at the button that shows the heroes who teach skills.</summary>
public sealed class ChapterActionLearnSkillGuide() : ChapterActionBase(
    (PAGE_MILITARYGUIDE, CHAPTER_HERO_LEARNSKILL_MILITARY_GUIDE_BTN), (PAGE_HEROGUIDEVS, CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN), Light.Frame);

/// <summary>Points at the hero that the player is going to visit.</summary>
public sealed class ChapterActionHeroChallengeTexBtn() : ChapterActionBase(
    (PAGE_CITY_MANSION_HEROES, CHAPTER_HERO_CHALLENGE_FINISH_TEX_BTN), (PAGE_CITY_MANSION_HEROES, CHAPTER_HERO_CHALLENGE_FINISH_TEX_BTN), Light.Frame);

/// <summary>
/// On the page of the advisers, points at the tab where the player finds heroes to learn from. Skipped if this tab is already open.
/// </summary>
public sealed class ChapterActionHeroChallengeMilitary() : ChapterActionBase(
    Tab, (PAGE_MILITARYGUIDE, CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN), Light.Frame)
{
    private static (string Page, string Name) Tab => (PAGE_MILITARYGUIDE, CHAPTER_HERO_CHALLENGE_MILITARY_CHANEGSTATUS);

    protected override bool IsPassed => Find(Tab)?.Get<UIButtonName>() is { SelectedObj.Active: true };
}

/// <summary>
/// Points at the visit button of the first hero in the list. Remembers which hero the player chooses, so that the tutorial can point at this hero in
/// the mansion.
/// </summary>
public sealed class ChapterActionHeroChallengeVS() : ChapterActionBase(
    (PAGE_HEROGUIDEVS, CHAPTER_HERO_CHALLENGE_MILITARY_VS_BTN), (PAGE_HEROGUIDEVS, CHAPTER_HERO_CHALLENGE_MILITARY_VS_BTN), Light.Frame)
{
    protected override void OnNextStep(EventArgs args)
    {
        if (args is MenuHelper.IntArgs hero)
        {
            TutorialSystem.Instance.RemoveArgs(Const.ChapterArgsPath.STRING_PATH_HERO_ID);
            TutorialSystem.Instance.SetArgs(Const.ChapterArgsPath.STRING_PATH_HERO_ID, hero);
            Controller.IsCapterJump = WorldData.Instance.GetHeroClass(hero.Value)?.CityID == Player.CurrentCityId;
        }

        base.OnNextStep(args);
    }
}

/// <summary>Waits until the player arrives at the hero's city. Skipped if the player is already there.</summary>
public sealed class ChapterActionHeroChallengeOnWay() : ChapterActionBase(null, (PAGE_CITY_OPERATION, CHAPTER_HERO_CHALLENGE_OPERATION_UI), Light.None)
{
    protected override bool IsPassed => Controller.IsCapterJump;
}

/// <summary>Points at the button with which the player enters the city. The hero that the player wants to visit lives in this city.</summary>
public sealed class ChapterActionHeroChallengeOperationUI() : ChapterActionBase(
    (PAGE_CITY_OPERATION, CHAPTER_HERO_CHALLENGE_OPERATION_BTN), (PAGE_CITY_OPERATION, CHAPTER_HERO_CHALLENGE_OPERATION_BTN), Light.Ring)
{
    protected override bool IsPassed => Controller.IsCapterJump;
}

/// <summary>Waits until the mansion's page is open.</summary>
public sealed class ChapterActionHeroChallengeOperationData() : ChapterActionBase(null, (PAGE_CITY_MANSION, CHAPTER_HERO_CHALLENGE_OPERATION_DATA), Light.None)
{
    protected override bool IsPassed => Controller.IsCapterJump;
}

/// <summary>Waits until the page with the mansion's heroes is open. The player can't end the lesson by tapping the screen during this step.</summary>
public sealed class ChapterActionHeroChallengeDio() : ChapterActionBase(null, (PAGE_CITY_MANSION_HEROES, CHAPTER_HERO_CHALLENGE_FINISH_TEX), Light.None)
{
    public override void Show()
    {
        IsBanBreak = true;
        base.Show();
    }
}
