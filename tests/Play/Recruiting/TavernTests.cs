using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Pages.Recruiting;
using Hufu.Tables;

namespace Hufu.Play.Tests;

public sealed class TavernTests(PlayedRuler game) : RecruitingTest(game)
{
    private const string Page = "PageCityStreetTavernRecruit";
    private const int Notes = 5002;

    [Fact]
    public void Residents_and_wanderers_are_hired_once_and_merit_opens_the_better_ones()
    {
        Arrange(static player => (player.Record.Contribution, player.Record.Coin, player.Record.Gold) = (0, 1_000_000, 9000));
        var page = Open();
        var info = page.HeroInfo;
        var locked = Assert.Single(page.Heroes, static card => card.Node.Active && card.RecruitData.Resident != null).RecruitData;
        Assert.Equal(RecruitRecruitTable.Instance.filter(row => row.City == Player.CurrentCityId).Min(static row => row.Price), locked.Price);
        Assert.True(info.RecruitButton.Disabled && info.ContributionRoot.Active);
        Close(Page);

        Arrange(static player => (player.Record.Contribution, player.Record.Exploit) = (9000, 9000));
        Open();
        PlayedGame.Keep("tavern");
        Assert.Equal(8, page.Heroes.Count(static card => card.Node.Active));
        var (resident, coin) = (page.Heroes[0].RecruitData, Player.NormalMoney);
        Tap(info.RecruitButton);
        Assert.Equal(resident.Hero, Welcome("hero-joins"));
        Assert.Equal(coin - resident.Price, Player.NormalMoney);
        Assert.True(page.Heroes[0].RecruitedMark.Active && !info.RecruitButton.Node.Active);

        var wanderer = page.Heroes[5];
        Tap(wanderer);
        Game.Until(() => !page.Blocker.Active);
        Assert.Equal(wanderer.RecruitData.Hero, info.Portrait.HeroData.BaseHeroData.ID);
        Assert.False(info.ContributionRoot.Active);
        Tap(info.RecruitButton);
        Assert.Equal(wanderer.RecruitData.Hero, Welcome());
        Assert.True(wanderer.RecruitedMark.Active);
        PlayedGame.Keep("tavern-hired");
        Close(Page);
        Assert.DoesNotContain(Open().Heroes, card => card.Node.Active && card.RecruitData.Resident == resident.Resident);
    }

    [Fact]
    public void New_faces_come_for_a_note_and_with_time()
    {
        Hold(Notes, 1);
        var page = Open();
        var before = page.Heroes[0].RecruitData;
        Tap(page.Heroes[2]);
        Game.Until(() => !page.Blocker.Active);
        Tap(page.RefreshButton);
        Game.Until(() => !ReferenceEquals(before, page.Heroes[0].RecruitData) && !page.Blocker.Active);
        Assert.Equal(("0", true, page.Heroes[0].RecruitData), (page.RefreshHandleCountLabel.Text, page.Heroes[0].IsSelected, page.HeroInfo.RecruitData));
        Tap(page.RefreshButton);
        Close("PageWingMessageBoxUI");
        Close(Page);

        Game.World.Pass(TimeSpan.FromSeconds(TavernOffer.Shop!.RefreshTime - 8));
        before = Open().Heroes[0].RecruitData;
        Game.World.Pass(TimeSpan.FromSeconds(30));
        Game.Until(() => !ReferenceEquals(before, page.Heroes[0].RecruitData) && !page.Blocker.Active);
        Assert.True(page.CountdownTimeLabel.SecondsLeft > 20_000);
    }

    [Fact]
    public void Newcomers_come_in_turn_and_the_back_key_waits_for_each()
    {
        Player.GetHeroList.AddRange([Recruit(34).BaseHeroData.ID, Recruit(2).BaseHeroData.ID]);
        MenuHelper.ShowGetHeroList();
        Game.Until(static () => MenuManager.Instance.isPageShowed(Arrival));
        var page = PlayedGame.Find<GetHeroUI>(Arrival);
        PlayedGame.Escape();
        Assert.True(page.CardInNode.Active && page.ShowSfxQuality[0].Active);
        Game.Until(static () => Player.GetHeroList.Count == 1);
        PlayedGame.Escape();
        Game.Until(() => page.ShowSfxQuality[2].Active);
        Give(AwardItemType.EXP, 200_000);
        Assert.False(MenuManager.Instance.isPageShowed("PageLevelUp"));
        Assert.Equal(2, Welcome());
        Game.Await("PageLevelUp");
    }

    /// <summary>As the tavern's door does it.</summary>
    private RecruitUI Open()
    {
        NetHelper.reqRecruitedHero(RecruitRecruitTable.Instance.filter(static row => row.City == Player.CurrentCityId).Select(static row => row.ID));
        NetHelper.reqShopItem(Const.Shops.SHOP_HERO);
        Game.Settle();
        MenuManager.Instance.showPage(Page);
        return Game.Await<RecruitUI>(Page);
    }
}
