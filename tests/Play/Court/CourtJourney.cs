using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Court;
using Hufu.Play.Tests.City;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Base of tests in the city hall and the mansion of the sample ruler's capital.</summary>
public abstract class CourtJourney : CityJourney
{
    protected const string Ranks = PAGE_CITY_CITY_HALL_TITLE_RANK;
    protected const string Offices = PAGE_CITY_CITY_HALL_TITLE_TITLE;
    protected const string Guests = PAGE_CITY_MANSION_HEROES;
    protected const string Visit = PAGE_CITY_MANSION_ACTION;
    protected const string Prize = PAGE_BAG_USE_ITEM;

    /// <summary>Id of the hero Liu Bei, who teaches charm, likes tea as a gift, and dislikes weapons.</summary>
    protected const int LiuBei = 1;

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    protected CityCityHallTitleRankPanel OpenRanks()
    {
        Tap(EnterHall().PromoteButton);
        return game.Await<CityCityHallTitleRankPanel>(Ranks);
    }

    protected CityMansionHeroesUI OpenMansion()
    {
        Assert.True(Enter(CityBuildingType.MANSION), "Nobody greets.");
        var page = game.Await<CityMansionHeroesUI>(Guests);
        PlayedGame.Step(30);
        return page;
    }

    protected CityMansionActionUI VisitHero(int heroClass)
    {
        var list = IsUp(Guests) ? game.Await<CityMansionHeroesUI>(Guests) : OpenMansion();
        Tap(list.Heroes.Single(card => card.Host.Class == heroClass));
        return AwaitVisit();
    }

    /// <summary>Waits until the visit's page has played its animations.</summary>
    protected CityMansionActionUI AwaitVisit()
    {
        var page = game.Await<CityMansionActionUI>(Visit);
        game.Until(() => !page.Node.Find(MenuPanel.NODE_BLOCK)!.Active);
        return page;
    }

    /// <summary>Sets the player's friendship with a hero. The awards for reaching this level count as already received.</summary>
    protected void Befriend(int heroClass, uint level, uint exp)
    {
        Arrange(ruler =>
        {
            var friendships = ruler.Get<Friendships>();
            friendships.Add((uint)heroClass, 0);
            var friendship = friendships.All.Find((uint)heroClass)!;
            friendship.FriendshipLv = level;
            friendship.FriendshipExp = exp;
            friendships.TakeAwards(ruler.Realm.Tables.Get<HeroHeroClassTable>().findById(heroClass)!);
        });
        Player.GetFriendshipList.Clear();
    }

    protected void Agree(string question, string answer = "LOC_UI_FONT_SANS_COMMON_OK_LABEL")
    {
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        Assert.True(PlayedGame.Sees(question), $"'{question}' is not asked.");
        game.TapText(Util._T(answer));
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        game.Settle();
    }

    protected void ReadBox(string text)
    {
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(text), $"'{text}' is not said.");
        Back(PAGE_MESSAGEBOX);
    }
}
