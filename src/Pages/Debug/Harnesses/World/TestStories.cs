using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Pages.Stories;
using Hufu.Tables;

namespace Hufu.Pages.Debug;

/// <summary>Plays any chapter of any story; each fight is only asked how it ended. The servers hear nothing of it.</summary>
[Harness("stories", "any chapter of a story, without fighting", Place = HarnessPlace.World)]
public sealed class TestStories : WindowHarness
{
    protected override void Write(DebugWindow window)
    {
        foreach (var chapter in BiographyHeroChapterTable.Instance)
        {
            if (window.Button($"Hero {chapter.HeroID}, chapter {chapter.ChapterID}"))
                Play(isHero: true, chapter.HeroID, chapter.ChapterID);
        }

        foreach (var chapter in BiographyCountryChapterTable.Instance)
        {
            if (window.Button($"Country {chapter.CountryID}, chapter {chapter.ChapterID}"))
                Play(isHero: false, chapter.CountryID, chapter.ChapterID);
        }
    }

    private static void Play(bool isHero, int owner, int chapter) => BioHeroStoryUI.Show(
        isHero, owner, chapter, (isDone, step, ending) => MenuHelper.ShowBioHeroComplete($"{isDone}, step {step}, ending {ending}", cb: null), actionFactory: new FakeBioActionFactory());
}
