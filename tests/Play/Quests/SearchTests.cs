/*
 * Plays quests of searching and of fighting from start to finish, and checks where the player ends
 * up and what they gain. DealSearch replaces the player's quests with one accepted search whose
 * result is fixed in advance, so nothing depends on chance. Search then carries it out, with a
 * delegate that says how it begins: SearchInStreet goes through a building's list, while a search
 * beside a road needs only the shortcut. The tests of searches beside a road and of battles use
 * AwaitHome to let the team return before they go on.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Quests;
using Hufu.Tables;
using NetMsg;
using static NetMsg.QuestDiscoveryFinishedType;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>
/// Tests quests in which the player searches for an item or a hero, with every possible result. Also tests quests to fight enemies beside a road.
/// </summary>
public sealed class SearchTests : QuestJourney
{
    /// <summary>
    /// FindHero must stay last, because the first test hands in the quest that is left after its
    /// loop. Only FindItem and FindHero give the player something, but a quest can be submitted
    /// after each of the six.
    /// </summary>
    private static readonly QuestDiscoveryFinishedType[] outcomes = [FindItemError, FindHeroError, NotFindItem, NotFindHero, FindItem, FindHero];

    [Fact]
    public void A_search_in_a_building_ends_in_the_town_or_with_a_hero_at_the_desk()
    {
        foreach (var outcome in outcomes)
        {
            var quest = DealSearch(outcome, CityBuildingType.STREET);
            SearchInStreet(quest);
            if (outcome == FindHero)
            {
                // After a found hero the player is back at the building's desk, so this page must
                // be closed to reach the town.
                game.Await(PAGE_CITY_STREET_ENTRY);
                Back(PAGE_CITY_STREET_ENTRY);
            }

            AwaitTown();
        }

        // DealSearch clears the log in each round, so only the quest of the last outcome is left
        // here.
        HandInAtHome(Player.Quest.Single());
    }

    [Fact]
    public void The_team_returns_home_after_a_search_beside_a_road()
    {
        foreach (var outcome in outcomes)
        {
            var quest = DealSearch(outcome, building: null);
            Search(quest, () => TapShortcut(quest));
            AwaitHome();
        }
    }

    [Fact]
    public void The_card_of_a_search_that_found_nothing_says_that_it_pays_less()
    {
        var quest = DealSearch(NotFindItem, CityBuildingType.STREET);
        var offered = Merit();
        SearchInStreet(quest);
        AwaitTown();
        TapShortcut(quest);
        var card = Card(Arrive<CityCityHallQuestUI>(HallQuests), quest);
        Keep("quest-found-nothing");
        Assert.Equal(Util._T("LOC_QUEST_FOUND_NOTHING"), card.StoryLabel.Text);
        // The award is looked up again after the search. It must be smaller than the offered one
        // but not zero: if 100 was offered, 1 to 99 passes.
        Assert.InRange(Merit(), 1u, offered - 1);
        IsPaid(quest, () => Tap(card.SubmitButton));

        uint Merit() => quest.GetAwardId()!.Items.Single(static item => item.Type == (uint)AwardItemType.CONTRIBUTION).Num;
    }

    [Theory]
    [InlineData(QuestType.BattleCateran, QuestType.BattleTeam)]
    [InlineData(QuestType.BattleTeam, QuestType.BattleCateran)]
    public void Bandits_and_rival_troops_are_met_from_card_and_shortcut(QuestType fromCard, QuestType fromShortcut)
    {
        ClearTable();
        var first = Deal(fromCard);
        var second = Deal(fromShortcut);
        OpenQuests();
        Accept(second);
        Tap(Accept(first).ExecuteButton);
        Beat(first);
        TapShortcut(second);
        Beat(second);
        // This also opens the city hall, so the first quest can then be handed in from its card on
        // the same page.
        HandInAtHome(second);
        IsPaid(first, () => Tap(Card(AwaitQuests(), first).SubmitButton));

        void Beat(LocalQuestData quest)
        {
            game.Await(PAGE_DIALOG);
            Keep($"quest-{quest.QuestType}");
            Listen();
            WinBySkipping();
            Listen();
            TakeAward();
            Assert.True(quest.CanSubmit());
            // The team must be back and standing still before the next shortcut is tapped or a
            // quest is handed in.
            AwaitHome();
        }
    }

    private void AwaitHome()
    {
        game.Until(static () => Player.CurrentCityId == Player.CampCityId && !Avatar.IsMoving);
        game.Settle();
    }

    private LocalQuestData DealSearch(QuestDiscoveryFinishedType outcome, CityBuildingType? building)
    {
        ClearTable();
        return Deal(QuestType.Discovery, QuestState.AcceptQuest, (ruler, quest) =>
        {
            // Deal runs this change after setting its own values, so the Dialog chosen here wins.
            // A search without a building gets city 0 and no dialog, and one in a building takes
            // place in the player's camp city.
            quest.Data.Discovery = Searches.Lay(ruler, (int)quest.Title, outcome, building);
            quest.Data.Discovery.City = building == null ? 0 : ruler.Record.CampCityId;
            quest.Data.Dialog = building == null ? 0u : 1;
        });
    }

    private void SearchInStreet(LocalQuestData quest) => Search(quest, () =>
    {
        TapShortcut(quest);
        // The log holds only this quest, so the first row belongs to it.
        Tap(ArriveAtList(CityBuildingType.STREET).Rows[0].FinishButton);
    });

    /// <summary>
    /// Carries out the search for a quest. If the search finds an item or a hero, checks that the player gets the item or hero exactly once.
    /// </summary>
    private void Search(LocalQuestData quest, Action begin)
    {
        // The item and hero counts must be taken before begin, because the checks at the end
        // compare the difference.
        var search = quest.QuestData!.Discovery;
        var items = Held(search.Item);
        var heroes = Player.Heroes.Count;
        begin();
        Listen();
        if (search.Type == FindItem)
        {
            TakeAward();
        }
        else if (search.Type == FindHero)
        {
            var page = game.Await<DiscoveryHeroPaintUI>(PAGE_DISCOVERY_HERO);
            Keep("quest-hero-found");
            Assert.Equal((Util._T(search.Name), 3), (page.HeroNameLabel.Text, page.Stars.Count(static star => star.Active)));
            game.Settle();
            Tap(page.InviteButton);
            Listen();
        }

        game.Settle();
        Assert.True(quest.CanSubmit());
        // With 2 of the item before and 3 after, the difference is 1, which only FindItem may
        // give. In every other case both counts must stay as they were, except for the one hero of
        // FindHero.
        Assert.Equal(search.Type == FindItem ? 1 : 0, Held(search.Item) - items);
        Assert.Equal(search.Type == FindHero ? 1 : 0, Player.Heroes.Count - heroes);
    }
}
