using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Debug;

/// <summary>
/// Opens pages that the game's menus don't lead to: old pages for the skills of heroes, a page with the player's title, and a page with the emblems
/// of the kingdoms.
/// </summary>
[Harness("hero-pages", "older pages for the skills of a hero", Place = HarnessPlace.World)]
public sealed class TestHeroPages : WindowHarness
{
    protected override void Write(DebugWindow window)
    {
        var hero = Player.Heroes[0];
        if (window.Button(PAGE_SKILL_UP))
            MenuHelper.ShowSkillUpPage(hero.UID, hero.HeroSkills[0]);
        if (window.Button(PAGE_SKILL_UNLOCK) && hero.GetAllWillUnlockSkill() is [var coming, ..])
            MenuHelper.ShowSkillUnlockPage(hero.UID, coming.SkillId);
        if (window.Button(PAGE_MESSAGEBOX_SKILL_BOOK_UI))
            MenuHelper.ShowMessageBoxSkillPage([], 1, callback: null, PAGE_MESSAGEBOX_SKILL_BOOK_UI);
        foreach (var page in (ReadOnlySpan<string>)[PAGE_SKILL_STUDY, PAGE_GENERATE_SKILL_BOOK, PAGE_PLAYER_INFO_TITLE, PAGE_PLAYER_INFO_FORCE])
        {
            if (window.Button(page))
                MenuManager.Instance.showPage(page, hero.UID);
        }
    }
}
