/*
 * Lets a developer start story chapters and single audio actions from a window. Write lists the
 * chapters of heroes and of countries straight from their two tables, and Play hands the chosen
 * one to the story page with a FakeBioActionFactory. Offer runs one audio action on its own, with
 * the name typed into the field.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Pages.Stories;
using Hufu.Tables;

namespace Hufu.Pages.Debug;

/// <summary>Plays any chapter of a story without its fights. Also plays music and sounds.</summary>
[Harness("stories", "any chapter of a story, without fighting, and music and sounds", Place = HarnessPlace.World)]
public sealed class TestStories : WindowHarness
{
    private string sound = "BgmLogin";

    protected override void Write(DebugWindow window)
    {
        sound = window.Field(sound);
        window.Row(2);
        Offer(window, "play music", new ActionPlayMusic(sound));
        Offer(window, "stop music", new ActionStopMusic());
        window.Row(2);
        Offer(window, "play sound", new ActionPlaySound(sound));
        Offer(window, "stop sound", new ActionStopSound(sound));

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

    /// <summary>
    /// The action is built on each call, even without a click, so it carries the name that is in
    /// the field now. Only the click starts it.
    /// </summary>
    private static void Offer(DebugWindow window, string label, StoryAction action)
    {
        if (window.Button(label))
            action.start(() => Log.Info($"{label}: done"));
    }

    /// <summary>
    /// The callback only displays the result that the story reports.
    /// </summary>
    private static void Play(bool isHero, int owner, int chapter) => BioHeroStoryUI.Show(
        isHero, owner, chapter, (isDone, step, ending) => MenuHelper.ShowBioHeroComplete($"{isDone}, step {step}, ending {ending}", cb: null), actionFactory: new FakeBioActionFactory());
}
