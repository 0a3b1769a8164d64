/*
 * Tests the encounters beside the roads: challengers, bandits, searches, adventures and the
 * gauntlet. A test finds the data of an encounter, gets its figure on the map by type and id, and
 * rides or taps there. It then goes through the talk, question or battle that follows, and checks
 * that the figure has gone, the quest or adventure has moved on or the player has reached a city.
 * Where chance or the player's strength would decide, the server's state is arranged first, before
 * the ride begins.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.World;
using Hufu.Pages.Battle;
using Hufu.Pages.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.World.WorldMonster;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Tests meetings with the people and enemies who wait beside the roads of the world map.</summary>
public sealed class MeetingTests : WorldJourney
{
    private const string Challenge = PAGE_WORLD_HERO_CHALLENGE_DIALOG;

    /// <summary>
    /// Runs once for each kind of challenger. Both share the way there and the reward at the end,
    /// and differ only in how the challenge is won.
    /// </summary>
    [Theory]
    [InlineData(Challengers.Question)]
    [InlineData(Challengers.Battle)]
    public void A_challenger_is_met_and_pays(uint kind)
    {
        var hero = Player.HeroChallengeData.HeroChallengeEvents.Values.Single(hero => hero.Type == kind);
        TapOnMap(Figure(MonsterType.HERO_CHALLENGE, hero.Id)!.Node);
        var card = game.Await<HeroChallengeUI>(PAGE_WORLD_HERO_CHALLENGE);
        Keep("world-challenger");
        Tap(card.GoButton);
        var meeting = game.Await<HeroChallengeDialogUI>(Challenge);
        Tap(meeting.AcceptButton);
        if (kind == Challengers.Question)
        {
            // The right answer is looked up in the question table by the id that the challenger
            // carries.
            Answer(NewAdvQuestionsTable.Instance.find(row => row.ID == hero.QaId)!.Answer);
        }
        else
        {
            WinBySkipping();
            TakeAward();
        }

        game.See(Util._T("LOC_WORLD_CHALLENGE_WON"));
        Keep("world-challenge-won");
        Tap(meeting.CollectButton);
        TakeAward();
        Assert.Null(Figure(MonsterType.HERO_CHALLENGE, hero.Id));
        // A CurrentCityId above 0 means that the player is in a city. Waiting for it lets the ride
        // end before the test does.
        game.Until(static () => Player.CurrentCityId > 0);
    }

    [Fact]
    public void Bandits_who_beat_him_send_him_to_the_nearest_city_and_beaten_ones_home()
    {
        // Numbers of enemy teams. Together with the levels 1 and 100 they make sure of a victory
        // or a defeat, whatever the player's own team is worth.
        const int Rabble = 2, Champions = 26;
        var quest = Player.Quest.Single(static quest => quest.QuestType == NetMsg.QuestType.BattleCateran);
        Fight(Champions, level: 100, PAGE_BATTLE_LOSE_UI);
        game.Tap("ButtonClose");
        game.UntilMainScreen();
        // Must be asked while the player still stands at the place of his defeat, since the answer
        // changes as he moves.
        var nearest = Avatar.FindNearestCity();
        Keep("world-beaten");
        Listen();
        game.Until(static () => Player.CurrentCityId > 0);
        // A defeat doesn't end the quest. That is what allows the second fight against the same
        // figure below.
        Assert.Equal((nearest, true), (Player.CurrentCityId, quest.IsInProgress));
        game.Await(Popup);
        Back(Popup);

        Fight(Rabble, level: 1, PAGE_BATTLE_WIN_UI);
        PlayedGame.Tap(0, -460);
        game.UntilMainScreen();
        Listen();
        game.Until(static () => Player.CurrentCityId > 0);
        // After a victory he goes to the city of his camp, not to the nearest one, and the quest
        // can be handed in.
        Assert.Equal((Player.CampCityId, true), (Player.CurrentCityId, quest.CanSubmit()));

        // Replaces the enemies of the quest's battle on the server, then rides there and fights.
        // The change has to come before the ride, so that the battle starts with the new team.
        // Awaiting the given result page also checks how the fight ended.
        void Fight(int team, uint level, string result)
        {
            Arrange(ruler =>
            {
                var enemies = ruler.Get<Battles>().Find(quest.QuestData!.Battle.BattleId)!.Enemies;
                enemies.Clear();
                enemies.AddRange(EnemyTeams.Muster(ruler.Realm, team));
                // Levels are set after the team was mustered, so they override the ones that it
                // came with.
                enemies.ForEach(enemy => enemy.Level = level);
            });
            RideTo(Figure(MonsterType.QUEST_BATTLE, (ulong)quest.UID)!);
            Listen();
            Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
            Tap(game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).StartButton);
            Charge();
            game.Await(result);
        }
    }

    [Fact]
    public void A_search_ends_on_the_way_home()
    {
        var quest = Player.Quest.Single(static quest => quest.QuestData?.Discovery != null);
        // The quest is accepted by a direct request, and the game settles before the figure is
        // looked up, because the figure depends on the answer.
        NetHelper.reqAcceptQuest(quest.UID);
        game.Settle();
        RideTo(Figure(MonsterType.QUEST_DISCOVERY, (ulong)quest.UID)!);
        Listen();
        // Only a search for an item brings an award to take; the other kinds lead straight home.
        if (quest.QuestData!.Discovery.Type == QuestDiscoveryFinishedType.FindItem)
            TakeAward();
        game.Until(static () => Player.CurrentCityId == Player.CampCityId);
        // Fetches the quest again by its id, so that the state after the search is the one
        // checked.
        Assert.True(Player.GetQuestByUid(quest.UID)!.CanSubmit());
    }

    [Fact]
    public void A_question_may_be_tried_again_until_it_is_answered()
    {
        var (adventure, figure) = Adventure(NewAdvEventSubType.ESSAY_QUESTION);
        // The wrong answer comes first. The adventure must survive it, or the second ride would
        // have no figure to go to.
        foreach (var isRight in (bool[])[false, true])
        {
            RideTo(figure);
            Listen();
            game.Await(PAGE_QUESTION_ANSWER_PANEL);
            var right = NewAdvQuestionsTable.Instance.find(row => row.ID == adventure.QuestionId)!.Answer;
            // Picks a wrong answer from 1 to 3: 1 becomes 2, 2 becomes 3 and 3 becomes 1.
            Answer(isRight ? right : right % 3 + 1);
            Listen();
        }

        TakeAward();
        // After the right answer and the award, the adventure is no longer in the player's data.
        Assert.Null(Player.AdvDataNew.getEvent(adventure.WareId, adventure.EventId));
    }

    [Fact]
    public void Answering_a_challenger_doesn_t_answer_an_adventure_s_question_that_was_closed()
    {
        var (adventure, figure) = Adventure(NewAdvEventSubType.ESSAY_QUESTION);
        RideTo(figure);
        Listen();
        game.Await(PAGE_QUESTION_ANSWER_PANEL);
        game.Settle();
        // Closes the question without an answer, so the adventure stays open while the player
        // turns to the challenger.
        Back(PAGE_QUESTION_ANSWER_PANEL);

        var hero = Player.HeroChallengeData.HeroChallengeEvents.Values.Single(static hero => hero.Type == Challengers.Question);
        TapOnMap(Figure(MonsterType.HERO_CHALLENGE, hero.Id)!.Node);
        Tap(game.Await<HeroChallengeUI>(PAGE_WORLD_HERO_CHALLENGE).GoButton);
        Tap(game.Await<HeroChallengeDialogUI>(Challenge).AcceptButton);
        // Gives the number that would be right for the adventure's question, not the challenger's.
        // If the answer still reached the closed question, the adventure would be over and the
        // assertion below would fail.
        Answer(NewAdvQuestionsTable.Instance.find(row => row.ID == adventure.QuestionId)!.Answer);
        Assert.False(Player.AdvDataNew.getEvent(adventure.WareId, adventure.EventId)!.IsOver);
    }

    [Fact]
    public void An_answer_that_comes_too_late_brings_no_talk_when_another_adventure_ends()
    {
        var (adventure, figure) = Adventure(NewAdvEventSubType.ESSAY_QUESTION);
        RideTo(figure);
        Listen();
        game.Await(PAGE_QUESTION_ANSWER_PANEL);
        // Ends the adventure on the server while its question is still on the screen, so the
        // answer below comes too late.
        End(adventure.EventId, Adventures.Missed);
        Answer(NewAdvQuestionsTable.Instance.find(row => row.ID == adventure.QuestionId)!.Answer);
        // Another adventure ends well, which is the moment when a talk left over from the late
        // answer could appear. The 60 steps give it time to do so.
        End(Adventure(NewAdvEventSubType.RECYCLE_PROPS).Adventure.EventId, Adventures.Finished);
        PlayedGame.Step(60);
        Assert.False(IsUp(PAGE_DIALOG));

        // Ends the adventure on the server in the given state and tells the game about it, as the
        // name of the called method says; Single demands that exactly one adventure has this id.
        void End(int id, uint state) => Arrange(ruler =>
        {
            var own = ruler.Get<Adventures>();
            own.EndAndTell(own.All.Single(entry => entry.Eid == id), state, 0);
        });
    }

    [Fact]
    public void An_item_is_handed_in_once_he_has_it()
    {
        const string HandIn = "LOC_UI_ADV_DIALOG_HANDIN_ITEM_LABEL", Get = "LOC_UI_FONT_SANS_GENERALS_GET_WAY";
        var (adventure, figure) = Adventure(NewAdvEventSubType.RECYCLE_PROPS);
        var item = (uint)adventure.BaseData.HindInItem[0];
        // Takes the item away first, so the talk offers ways to get it instead of handing it in.
        Arrange(ruler => ruler.Items.RemoveAll(stack => stack.Id == item));
        RideTo(figure);
        Listen(Get);
        game.TapText(Util._T(Get));
        game.Await(PAGE_GET_WAY_MESSAGEBOX_UI);
        Back(PAGE_GET_WAY_MESSAGEBOX_UI);

        // Exactly one is given, so the stack must be gone altogether once it has been handed in.
        Arrange(ruler => Bag.Put(ruler, item, 1));
        RideTo(figure);
        Listen(HandIn);
        game.TapText(Util._T(HandIn));
        TakeAward();
        Assert.Null(Look(ruler => Bag.Stack(ruler, item)));
    }

    [Fact]
    public void Robbers_of_an_adventure_are_beaten_and_leave_the_road()
    {
        var (adventure, figure) = Adventure(NewAdvEventSubType.CRUSADE_THIEVES);
        RideTo(figure);
        WinBySkipping();
        // Watches the figure found before the ride, so it is this one that has to leave the map,
        // even if another takes its place.
        game.Until(() => figure.IsDestroyed);
        Assert.True(Player.AdvDataNew.getEvent(adventure.WareId, adventure.EventId)!.IsOver);
        game.Until(static () => Player.CurrentCityId > 0);
    }

    [Fact]
    public void The_enemy_of_the_gauntlet_is_met_on_the_map_and_makes_room_for_the_next()
    {
        RideTo(Figure(MonsterType.CYCLE_BATTLE, 1)!);
        WinBySkipping();
        TakeAward();
        game.Await(PAGE_CYCLE_BATTLE_ROUND);
        // Figures of the gauntlet are numbered by round: the first must be gone and the second
        // already there.
        Assert.Equal((true, false), (Figure(MonsterType.CYCLE_BATTLE, 1) == null, Figure(MonsterType.CYCLE_BATTLE, 2) == null));
    }

    [Fact]
    public void The_page_of_the_gauntlet_comes_back_after_a_battle_that_was_fought()
    {
        RideTo(Figure(MonsterType.CYCLE_BATTLE, 1)!);
        Tap(game.Await<BattleInfoUI>(PAGE_BATTLE_INFO).StartButton);
        Tap(game.Await<PvpFormationSettingUI>(PAGE_PVP_FORMATION_SETTING).StartButton);
        Charge();
        game.Await(PAGE_BATTLE_WIN_UI);
        // Leaves the result page. The gauntlet's page must then come back without a further tap,
        // although a whole battle was played in between.
        PlayedGame.Tap(0, -460);
        game.Await(PAGE_CYCLE_BATTLE_ROUND);
        Keep("world-page-back");
        Assert.NotNull(Figure(MonsterType.CYCLE_BATTLE, 2));
    }

    /// <summary>
    /// Finds the one adventure of a kind together with its figure. Single throws unless there is
    /// exactly one. All kinds asked for here share a figure type, so the EventId tells them apart.
    /// </summary>
    private static (AdvantureDataNew.EventData Adventure, WorldMonster Figure) Adventure(NewAdvEventSubType kind)
    {
        var adventure = Player.AdvDataNew.getEvents().Single(adventure => adventure.BaseData.SubType == kind);
        return (adventure, Figure(MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE, (ulong)adventure.EventId)!);
    }
}
