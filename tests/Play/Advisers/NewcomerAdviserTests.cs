/*
 * Plays a new account from the end of the tutorial: it appoints the first candidate as adviser,
 * and then opens the list of masters once for each purpose.
 */
using Hufu.LocalServer;
using Hufu.Pages.Advisers;
using Hufu.Pages.Court;
using Hufu.Pages.Main;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Advisers;

/// <summary>Checks that the advisers' page is already useful to a player who has just finished the tutorial.</summary>
public sealed class NewcomerAdviserTests
{
    [Fact]
    public void A_newcomer_s_first_hero_can_be_his_adviser_and_each_lesson_has_a_master_who_receives_him()
    {
        using var game = new PlayedGame();
        game.Start(SampleNames.Guided);
        game.Enter();
        game.UntilMainScreen();
        PlayedGame.Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).AdviserButton.Node);
        var page = game.Await<MilitaryGuidePanelUI>(PAGE_MILITARYGUIDE);
        PlayedGame.Tap(page.CouncilPage.Seats[0].SeatButton.Node);
        game.Settle();
        PlayedGame.Keep("advisers-newcomer");
        var first = page.Choice.CandidateWrapContent.Items[0].trans.Get<AdviserCandidate>()!;
        PlayedGame.Tap(first.AppointButton.Node);
        // The appointment counts only when the player's own data show it, so the test waits for
        // that and not for a change on the page.
        game.Until(static () => PlayerData.Instance.IsHaveAgent);

        PlayedGame.Tap(page.Tabs[1].Node);
        foreach (var way in page.MastersPage.Ways)
        {
            game.Settle();
            PlayedGame.Tap(way.Node);
            var masters = game.Await<HeroGuideUI>(PAGE_HEROGUIDEVS);
            PlayedGame.Keep($"masters-newcomer-{Array.IndexOf(page.MastersPage.Ways, way)}");
            // An empty list fails here too, because the first row is read without a check.
            // ActiveInTree also demands that the button's parents are shown.
            Assert.True(masters.HeroWrapContent.Items[0].trans.Get<HeroGuideRow>()!.VisitButton.Node.ActiveInTree);
            PlayedGame.Escape();
            // The buttons for the other purposes lie on the page below, so the list must be gone
            // before the next one is tapped.
            game.AwaitGone(PAGE_HEROGUIDEVS);
        }
    }
}
