/*
 * Plays the page on which a ruler looks through the offices of the ranks and applies for one,
 * using taps and then checking texts, marks and the title that the player holds. OpenOffices
 * reaches the page through the rank page, and Cards lists the offices that are visible there; the
 * other steps come from CourtJourney. An office is either taken at once or decided by an election
 * that ends when the day changes. The election test therefore moves the clock close to that moment
 * and waits for the result.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Pages.Court;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Tests the page with the offices of all ranks, and applying for an office.</summary>
public sealed class OfficeTests : CourtJourney
{
    private const int PalaceAide = 13;
    private const int Censor = 27;

    [Fact]
    public void All_ranks_can_be_browsed_and_an_open_office_is_taken_at_once()
    {
        var page = OpenOffices();
        Keep("court-offices");
        Assert.Equal(Util._T("LOC_ERROR_CODE_CURRENT_ELECTION_EMPTY"), page.CurrentApplyTitle.Text);
        foreach (var rank in TitleRankTable.Instance)
        {
            // Levels count from 1 and the buttons from 0, so the button for level 6 is Grades[5],
            // which is tapped further down.
            Tap(page.Grades[rank.Level - 1]);
            Assert.Equal(rank.Titles.Order(), Cards(page).Select(static card => card.TitleId).Order());
            Assert.Equal(rank.Titles.Length == 5, page.TwoTitleLine.Active);
            Assert.All(Cards(page), static card => Assert.NotNull(Atlas.Shared.Find(card.Emblem.Picture.SpriteName)));
        }

        var popup = page.TitleInfo;
        Tap(page.TitlePanelTitleInfo);
        Assert.Equal((false, false), (popup.ApplyButton.Node.Active, popup.LeftTimeNode.Active));
        // The popup still shows the office of the last rank in the loop. One step left gives 20,
        // and two steps right pass the starting office and reach 29.
        Tap(popup.LeftArrow);
        Assert.Equal(Util.sGetTitleName(20), popup.TitleName.Text);
        Tap(popup.RightArrow);
        Tap(popup.RightArrow);
        Assert.Equal(Util.sGetTitleName(29), popup.TitleName.Text);
        PlayedGame.Escape();

        Tap(page.Grades[5]);
        Tap(page.TitlePanelTitleInfo);
        Tap(popup.ApplyButton);
        Assert.Equal((11, true), (Player.TitleId, popup.CurrentTitle.Active));
        Tap(popup.CloseButton);
        Assert.Equal((true, Util.sGetTitleName(11)), (page.TitlePanelTitleInfo.ServeObj.Active, page.CurrentTitle.Text));
        Tap(page.ReturnBtn);
        Assert.True(game.Await<CityCityHallTitleRankPanel>(Ranks).AppiyRedPoint.Active);
    }

    /// <summary>
    /// The same application is played with two merits. With 38,400 the ruler stands in row 0 of the
    /// five applicants and wins the office 27. With 12,000 he stands in row 4, the last, and keeps
    /// 13.
    /// </summary>
    [Theory]
    [InlineData(38_400u, Censor)]
    [InlineData(12_000u, PalaceAide)]
    public void When_the_countdown_ends_the_seats_go_to_the_greatest_merits(uint merit, int office)
    {
        Arrange(ruler => ruler.Record.Contribution = merit);
        var page = OpenOffices();
        var card = Cards(page).Single(static card => card.TitleId == Censor);
        var popup = page.TitleInfo;
        Tap(card);
        Tap(popup.ApplyButton);
        Keep("court-election");
        var rows = Rows<TitleTitlePanelPlayer>(popup.OfficialWrapContent);
        Assert.Equal((5, true), (rows.Count, popup.Applying.Active));
        Assert.Equal($"{Verdict.Good}{merit}[-]", rows[office == Censor ? 0 : 4].AllGrade.Text);
        Tap(popup.CloseButton);
        Assert.Equal((true, Util.sGetTitleName(Censor)), (card.ApplyObj.Active, page.CurrentApplyTitle.Text));

        Tap(page.ReturnBtn);
        var ranks = game.Await<CityCityHallTitleRankPanel>(Ranks);
        Assert.Equal((Censor, true), (ranks.CurrentTitleIcon.TitleId, ranks.CurrentTitleIcon.ApplyObj.Active));
        Assert.Equal((Util._T("LOC_OFFICE_WANTED"), Util.sGetTitleName(PalaceAide)), (ranks.OfficeHeading.Text, ranks.HeldOffice.Text));
        Keep("court-standing");
        Assert.True(ranks.Salary.TitleAwardButton.Node.Active, "The salary of the office that he still holds can't be collected.");
        // Stops 20 seconds before the next day: if 5,000 seconds are left, 4,980 pass. The
        // remainder gives time to reopen the page and see the countdown running.
        Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Calendar.NextDay(ruler.Realm.Now)) - 20)));
        Tap(ranks.ApplyingBonusBtn);
        game.Await(Offices);
        // The card and the popup were found before the page was left, so this relies on the
        // reopened page using the same objects.
        Tap(card);
        Assert.InRange(popup.LeftTime.SecondsLeft, 1, 20);
        game.Until(() => !popup.Node.Active);
        game.Settle();
        // The winner ends with (27, true, false) and the loser with (13, false, false). The mark
        // of the application disappears in both cases.
        Assert.Equal((office, office == Censor, false), (Player.TitleId, card.ServeObj.Active, card.ApplyObj.Active));
    }

    [Fact]
    public void The_page_with_two_tabs_shows_either_and_leads_back_to_the_desk()
    {
        const string Tabs = PAGE_CITY_CITY_HALL_TITLE;
        EnterHall();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel(Tabs, null, null));
        game.Await(Ranks);
        var page = game.Await<CityCityHallTitlePanel>(Tabs);
        Tap(page.TitleButton);
        Assert.Equal(Util._T("LOC_ERROR_CODE_CURRENT_ELECTION_EMPTY"), game.Await<CityCityHallTitleTitlePanel>(Offices).CurrentApplyTitle.Text);
        Assert.False(IsUp(Ranks));
        Tap(page.BackButton);
        game.Await(HallEntry);
        Assert.False(IsUp(Offices) || IsUp(Tabs));
    }

    /// <summary>
    /// Gathers the cards from both lists and the single card beside them. Inactive cards are left
    /// out, because they would add offices that the chosen rank doesn't show.
    /// </summary>
    private static List<TitleTitlePanelTitle> Cards(CityCityHallTitleTitlePanel page) =>
        [.. page.FirstTitleList.Concat(page.SecondTitleList).Append(page.TitlePanelTitleInfo).Where(static card => card.Node.Active)];

    private CityCityHallTitleTitlePanel OpenOffices()
    {
        Tap(OpenRanks().ApplyingBonusBtn);
        return game.Await<CityCityHallTitleTitlePanel>(Offices);
    }
}
