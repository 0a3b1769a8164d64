using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Debug;

/// <summary>Opens what only scripts open: the older pages for a hero's skills, with the player's first hero, and two small ones about the player.</summary>
[Harness("hero-pages", "older pages for the skills of a hero", Place = HarnessPlace.World)]
public sealed class TestHeroPages : WindowHarness
{
    protected override void Write(DebugWindow window)
    {
        var hero = PlayerData.Instance.Heroes[0];
        if (window.Button("PageSkillUp"))
            MenuHelper.ShowSkillUpPage(hero.UID, hero.HeroSkills[0]);
        if (window.Button("PageSkillUnlock") && hero.GetAllWillUnlockSkill() is [var coming, ..])
            MenuHelper.ShowSkillUnlockPage(hero.UID, coming.SkillId);
        if (window.Button("PageMessageBoxSkillBookUI"))
            MenuHelper.ShowMessageBoxSkillPage([], 1, callback: null, "PageMessageBoxSkillBookUI");
        foreach (var page in (ReadOnlySpan<string>)["PageSkillStudy", "PageGenerateSkillBook", "PagePlayerInfoTitle", "PagePlayerInfoForce"])
        {
            if (window.Button(page))
                MenuManager.Instance.showPage(page, hero.UID);
        }
    }
}
