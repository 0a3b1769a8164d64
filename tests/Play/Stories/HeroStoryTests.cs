using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Battle;
using Hufu.Pages.Stories;

namespace Hufu.Play.Tests.Storytelling;

/// <summary>The life of a hero, chapter by chapter.</summary>
public sealed class HeroStoryTests : PlayedStory
{
    private const int LiuBei = 1;

    [Fact]
    public void A_chapter_is_heard_fought_and_rewarded_once()
    {
        var page = OpenHeroes();
        var chapter = page.BioHeroChapter[1];
        Tap(chapter.BG);
        Begin(chapter);
        PlayedGame.Step(20);
        PlayedGame.Keep("story-talk");
        Listen();
        Tap(game.Await<BattleInfoUI>(InfoPage).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(TeamPage).SkipBtn);
        game.AwaitGone(TeamPage);
        Listen();
        game.Await(AwardPage);
        PlayedGame.Keep("story-award");
        TakeAward();
        Assert.True(chapter.DoneObj.Active);
        PlayedGame.Keep("story-heroes-done");
    }

}
