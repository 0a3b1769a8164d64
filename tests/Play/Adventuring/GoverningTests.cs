/*
 * Plays governance tasks from the keeper or the list of adventures to the award. Inquire finds an
 * adventure as a player would, while Tell begins it straight on the server; Held then reads its
 * state by event id. On the governance page the chosen heroes decide verdict, score and award:
 * AddHero changes the choice, Told checks a refusal and SendOff a success. The last two tests also
 * follow adventures of other kinds, through named events and through the list.
 */
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Pages.Adventures;
using Hufu.Pages.Common;
using Hufu.Pages.Quests;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Adventuring;

/// <summary>Tests adventures in which heroes are sent to govern, and the list that shows the progress of all adventures.</summary>
public sealed class GoverningTests : AdventureJourney
{
    private const string Page = PAGE_ADV_GOVERNANCE_UI;
    private const int Clans = 20, Weavers = 21, Militia = 22, Robbers = 25, Iron = 26, Talent = 34, Fief = 35, Dike = 38;

    [Fact]
    public void Verdict_and_award_of_a_governance_task_depend_on_the_chosen_heroes_who_then_rest()
    {
        Inquire(Clans);
        Listen();
        Tap(game.Await<AdvantureInquiringUI>(PAGE_ADV_INPUIRING_UI).GoTobtn);
        var page = game.Await<AdvGovernanceUI>(Page);
        Keep("govern-perfect");
        // The page opens with heroes already chosen, and they reach verdict FOUR. The number of
        // this choice is the one that the poorer choice below must stay under.
        var best = page.Prizes.Boxes[0].AllNumber;
        Assert.True(Says(page, "FOUR") && page.Prizes.RandomAwardItem.Node.Active);
        Assert.Contains(Util._T("LOC_UI_FONT_SANS_ADV_GOVERANCE_MANZHU"), page.Conditions[0].State.Text);
        Tap(page.Prizes.RandomAwardItem);
        game.Await(PAGE_RANDOM_AWARD_UI);
        Back(PAGE_RANDOM_AWARD_UI);

        // Heroes behind a removed one move up, so slot 1 is emptied again and again until the hero
        // in slot 0 is left alone.
        while (page.Heroes[1].HeroData != null)
            Tap(page.Heroes[1].RemoveBtn);
        Keep("govern-poor");
        Assert.True(Says(page, "ONE") && page.ExcuteButton.Disabled && !page.Prizes.RandomAwardItem.Node.Active && page.Prizes.Boxes[0].AllNumber < best);
        Assert.Contains(Util._T("LOC_UI_FONT_SANS_ADV_GOVERANCE_NO_MANZU"), page.Conditions[0].State.Text);

        AddHero(page, rank: 0);
        Assert.True(Says(page, "TWO"), page.SliderLabel.Text);
        Told(page, Util._T("LOC_UI_ADV_GOV_WAN_CHENG_DU_BU_ZU"));
        AddHero(page, rank: 8);
        Assert.True(Says(page, "THREE"), page.SliderLabel.Text);

        var first = page.Heroes[0].HeroData!;
        // Lets the hero's rest end 100 seconds from now on the server, so that the wait of 100
        // seconds below just gets past it.
        Arrange(ruler => ruler.Heroes.Find((ulong)first.UID)!.NewadvcdTime = ruler.Realm.Now + 100);
        Told(page, Util._T("LOC_UI_ADV_GOV_CD_TIP"));
        Wait(TimeSpan.FromSeconds(100));
        // The rest is over and the client would let the heroes go by itself, so the next message
        // has to come from the server's answer.
        game.World.Interference.Refuse(MessageId.NewAdvEventDoReq, ErrorCode.DoTaskHeroInCD);
        Told(page, Const.GetErrorCodeLoc((int)ErrorCode.DoTaskHeroInCD));
        game.World.Interference.Refuse(MessageId.NewAdvEventDoReq, ErrorCode.NoError);
        SendOff(page, Clans);
        // Sending starts a rest of one hour, 3600 seconds. The range leaves room for the time that
        // passes until the value is read.
        Assert.InRange(first.AdvCdTime, 3500, 3600);
    }

    [Fact]
    public void A_hero_whose_troop_marches_says_so_and_can_be_sent_all_the_same()
    {
        const int Hanzhong = 6;
        var away = Player.TeamSetting[0]!.Leader!;
        Arrange(static ruler => ruler.Get<LocalServer.World.Marches>().Send(0, Shareproto.RunTargetType.RunToBorder, Hanzhong));
        Inquire(Weavers);
        Choose(Go);
        var page = game.Await<AdvGovernanceUI>(Page);
        Tap(page.Heroes[^1]);
        var list = game.Await<CityConstructHeroListUI>(PAGE_CITY_CONSTRUCT_HERO_LIST);
        CityConstructHeroForSelect? marching = null;
        // The list lays out a few rows and refills them while it scrolls. The test therefore moves
        // on by three places at a time and takes a step before it reads the rows.
        for (var place = 0; marching == null && place < Player.Heroes.Count; place += 3)
        {
            list.HeroWrapContent.MoveActualIndexPos(place);
            PlayedGame.Step();
            var rows = Rows<CityConstructHeroForSelect>(list.HeroWrapContent).ToList();
            // The duty mark must show exactly for the heroes for whom TeamOf gives 0, the index of
            // the team sent away above.
            Assert.All(rows, static row => Assert.Equal(Player.TeamOf(row.HeroData!.UID) == 0, row.Duty.Node.Active));
            marching = rows.Find(row => row.HeroData == away);
        }

        Keep("govern-away");
        Assert.Equal(Util._T("LOC_UI_TEAM_INFO_STATUS_RUN"), marching?.Duty.DutyLabel.Text);
        Tap(marching!);
        Assert.True(marching!.SelectMark.Active);
    }

    [Fact]
    public void A_task_for_women_wants_somebody_and_a_task_of_power_scores_as_shown()
    {
        Inquire(Weavers);
        Choose(Go);
        var page = game.Await<AdvGovernanceUI>(Page);
        Assert.Equal(Util._T("LOC_UI_FONT_COMMON_NV"), page.Conditions[0].Number.Text);
        // This task opens without a chosen hero, so it can't be sent yet. The militia task below
        // comes with a choice that can be sent at once.
        Told(page, Util._T("LOC_UI_CONSTRUCT_QUEST_CHOOSE_HERO"));
        Back(Page);

        Inquire(Militia);
        Tap(game.Await<AdvHeroUI>(PAGE_ADV_HERO_UI).GoTobtn);
        SendOff(game.Await<AdvGovernanceUI>(Page), Militia);
    }

    [Fact]
    public void Each_of_two_conditions_has_its_row_and_the_last_one_may_ask_for_a_certain_hero()
    {
        // The task is built from the Fief row but gets two targets, the second of which names the
        // class of one of the player's own heroes.
        var like = NewAdvEventTable.Instance.findById(Fief)!;
        var wanted = Player.Heroes.First().BaseHeroData.Class;
        var task = new NewAdvEventData
        {
            ID = 900, Name = like.Name, GroupID = 1, Type = like.Type, SubType = like.SubType, CompletionTime = 60, Background = like.Background, StillTime = 600,
            LvLimit = like.LvLimit, AwardID = like.AwardID, MaxScore = 120, MinScore = 60, Context = like.Context, Target = ["3;9000", $"1;{wanted};100"],
        };
        NewAdvEventTable.Instance.add(task);
        // Client and server look the task up in separate tables, so the row must be in both before
        // Tell begins it.
        Arrange(ruler => ruler.Realm.Tables.Get<NewAdvEventTable>().add(task));
        Tell(task.ID);
        OpenList();
        Tap(RowOf(task.ID).GoToBtn);
        var page = game.Await<AdvGovernanceUI>(Page);
        Keep("govern-two");
        Assert.StartsWith(Util._T(HeroHeroClassTable.Instance.findById(wanted)!.Name1), page.Conditions[1].Title.Text);
        // With the wanted hero chosen, the second condition is met and the first isn't, which
        // gives 100 of the MaxScore of 120. Without him the score falls to 0 and nobody can be
        // sent.
        Assert.Equal((false, true, "100/120", ""), (IsMet(0), IsMet(1), page.SliderLabel.Text, page.HeroValues[0].Text));

        Tap(page.Heroes[0].RemoveBtn);
        Assert.Equal((false, "0/120", true), (IsMet(1), page.SliderLabel.Text, page.ExcuteButton.Disabled));
        AddHero(page, rank: 0);
        Assert.Equal(wanted, page.Heroes[0].HeroData!.BaseHeroData.Class);
        SendOff(page, task.ID);
        // The client's table is static and outlives the test, so the added row is taken out again.
        NewAdvEventTable.Instance.delete(row => row == task);

        bool IsMet(int row) => page.Conditions[row].State.Text.Contains(Verdict.Good);
    }

    [Fact]
    public void Named_events_collect_an_adventure_s_award_and_open_its_page()
    {
        Tell(Talent, Iron, Robbers);
        OpenKeeper();
        Order(Const.UIEvents.EVENT_ADVANTURE_EVENT_DONE, Talent);
        TakeAward();
        Assert.Null(Held(Talent));
        Model.showAdvantureBaseAward(Fief);
        TakeAward();

        // This event carries the id of the resource on the map, while the other two carry the id
        // of the adventure.
        Order(Const.UIEvents.EVENT_ADVANTURE_EVENT_RESOURCE, Held(Iron)!.ResourceId);
        game.Await(PAGE_PLAYER_RESOURCE);
        Assert.False(IsUp(Keeper));
        Back(PAGE_PLAYER_RESOURCE);
        Order(Const.UIEvents.EVENT_ADVANTURE_EVENT_BATTLE, Robbers);
        game.Await(PAGE_BATTLE_INFO);

        static void Order(string name, ulong id) => Game.Ui.MenuManager.Instance.sendEvent(name, new Const.AdvantureEventArgs(id, 1, 0, static () => { }));
    }

    [Fact]
    public void The_list_of_adventures_shows_each_state_and_lets_each_adventure_be_finished()
    {
        Tell(Robbers, Iron);
        var list = OpenList();
        Assert.True(list.OneKeyReceiveBtn.Disabled);
        Wait(TimeSpan.FromHours(2));
        // After two hours the find has dropped out of the list, but the robbers stay. Further down
        // they are closed by a talk that pays no coins.
        Assert.Equal([Robbers], Shown(list));
        Back(List);

        Tell(Dike, Fief, Talent);
        Back(Keeper);
        OpenList();
        Tap(RowOf(Fief).GoToBtn);
        SendOff(game.Await<AdvGovernanceUI>(Page), Fief);
        Keep("adventure-list");
        // They were begun in the order Robbers, Dike, Fief, Talent, so the list has sorted them:
        // first what can be closed, then the task under way, then the one to which nobody has been
        // sent.
        Assert.Equal([Talent, Robbers, Fief, Dike], Shown(list));
        var row = RowOf(Fief);
        // While the task runs, the first box shows a hero who was sent. AwardBtn switches the
        // boxes to the award, so the promised number must be read after that tap.
        Assert.Equal(Held(Fief)!.HeroIds[0].Hid, row.Prizes.Boxes[0].ItemID);
        Tap(row.AwardBtn);
        var promised = row.Prizes.Boxes[0].AllNumber;

        var gold = Gold;
        // Both kinds of gold must be gone, or the player could still pay.
        Arrange(static ruler =>
        {
            ruler.Record.Gold = 0;
            ruler.Record.Bindgold = 0;
        });
        Tap(row.ClearCDBtn);
        game.See(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"));
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        Back(PAGE_MESSAGEBOX_CONFIRM);
        Arrange(ruler => ruler.Record.Gold = (uint)gold);
        Tap(row.ClearCDBtn);
        Tap(game.Await<MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton);
        // The task takes 30 minutes and has only just begun, so its price is that of 30 * 60
        // seconds. Paying ends the rest of the heroes too, as the next check shows.
        Assert.Equal((gold - RestPrice.Of(30 * 60), NewAdvEventState.FINISHED), (Gold, Held(Fief)!.Status));
        Assert.DoesNotContain(Player.Heroes, static hero => hero.AdvCdTime > 0);

        var coins = Player.NormalMoney;
        Tap(RowOf(Fief).GoToBtn);
        Collect(Fief);
        Assert.Equal(coins + promised, Player.NormalMoney);
        Tap(RowOf(Robbers).GoToBtn);
        Listen();
        game.Settle();
        Assert.Equal([Talent, Dike], Shown(list));
        Assert.Equal(coins + promised, Player.NormalMoney);

        Tap(RowOf(Dike).GoToBtn);
        SendOff(game.Await<AdvGovernanceUI>(Page), Dike);
        Wait(TimeSpan.FromMinutes(30));
        Assert.True(RowOf(Dike).GoToBtn.Node.Active);
        // One tap collects Talent and Dike together. No adventure is left then, and the list
        // closes by itself.
        Tap(list.OneKeyReceiveBtn);
        TakeAward();
        Assert.False(IsUp(List) || Model.getEvents().Count > 0);
    }

    private static bool Says(AdvGovernanceUI page, string verdict) => page.SliderCondiState.Text.Contains(Util._T("LOC_UI_FONT_ADV_CONDITION_" + verdict));

    private static IEnumerable<int> Shown(AdvantureEventListUI list) => Rows<AdvantureEventTemplete>(list.EventWrapContent).Select(static row => row.Adventure.EventId);

    /// <summary>
    /// Begins the adventures on the server, without the keeper's talk and in the order given.
    /// </summary>
    private void Tell(params int[] ids) => Arrange(ruler =>
    {
        foreach (var id in ids)
            ruler.Get<LocalServer.Quests.Adventures>().Begin(1, NewAdvEventTable.Instance.findById(id)!);
    });

    /// <summary>Chooses one more hero to govern.</summary>
    /// <param name="rank">Position in the list of heroes who aren't chosen yet. 0 is the best hero.</param>
    private void AddHero(AdvGovernanceUI page, int rank)
    {
        Tap(page.Heroes[^1]);
        var list = game.Await<CityConstructHeroListUI>(PAGE_CITY_CONSTRUCT_HERO_LIST);
        // Chosen rows are left out before counting, so the same rank means another hero after each
        // choice. The rank must lie within the rows that are laid out, or ElementAt throws.
        Tap(Rows<CityConstructHeroForSelect>(list.HeroWrapContent).Where(static row => !row.SelectMark.Active).ElementAt(rank));
        Tap(list.DoneButton);
    }

    private void Told(AdvGovernanceUI page, string text)
    {
        Tap(page.ExcuteButton);
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(PlayedGame.Sees(text), $"'{text}' is not said.");
        Back(PAGE_MESSAGEBOX);
    }

    private void SendOff(AdvGovernanceUI page, int id)
    {
        // The label must be read before the page closes. It is compared with the score kept for
        // the adventure, for example 100/120; the fixed 120 limits this method to tasks with that
        // highest score.
        var shown = page.SliderLabel.Text;
        Tap(page.ExcuteButton);
        game.See(Util._T("LOC_UI_ADV_GOV_PAI_QIAN_SUCCESS"));
        game.Await(PAGE_MESSAGEBOX);
        Back(PAGE_MESSAGEBOX);
        Assert.Equal((false, shown), (IsUp(Page), $"{Held(id)!.Score}/120"));
    }
}
