using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Adventures;
using Hufu.Pages.Camp;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Adventuring;

/// <summary>Base of tests in which the sample ruler starts without any adventure and finds new ones.</summary>
public abstract class AdventureJourney : WorldJourney
{
    protected const string Keeper = PAGE_ADVANTURE_UI;
    protected const string List = PAGE_ADVANTURE_EVENT_LIST_UI;
    protected const string Later = "LOC_UI_FONT_SANS_ADVANTURE_LAST_DEAL";
    protected const string Go = "LOC_UI_FONT_SANS_QUEST_CARD_GO_TO";

    protected AdventureJourney()
    {
        Arrange(static ruler => ruler.Get<Adventures>().All.Clear());
        Wait(TimeSpan.Zero);
    }

    protected static AdvantureDataNew Model => Player.AdvDataNew;

    protected static CampAdventures Camp => PlayedGame.Find<CampUI>(PAGE_CAMP).Adventures;

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    protected static Adventure? Held(int id) => Model.getEvents().Find(adventure => adventure.EventId == id);

    /// <summary>Lets time pass for the servers and the client.</summary>
    protected void Wait(TimeSpan span)
    {
        game.World.Pass(span);
        Timer.setServerTime((int)Look(static ruler => ruler.Realm.Now));
        PlayedGame.Step(31);
        game.Settle();
    }

    protected void EnterCamp()
    {
        var button = PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn;
        Tap(button);
        game.Until(() => button.Disabled);
        game.Settle();
    }

    protected NewAdvantureUI OpenKeeper()
    {
        if (!IsUp(Keeper))
        {
            if (!IsUp(PAGE_CAMP))
                EnterCamp();
            Tap(Camp.Qiyu);
        }

        return game.Await<NewAdvantureUI>(Keeper);
    }

    /// <summary>
    /// Lets the player ask for a new adventure, and returns this adventure. Normally, the servers choose an adventure at random. To get the one with
    /// the given id, removes all other possible adventures from the servers' table for a moment.
    /// </summary>
    protected Adventure Inquire(int id)
    {
        var page = OpenKeeper();
        List<NewAdvEventData> others = [];
        Arrange(ruler =>
        {
            var rows = ruler.Realm.Tables.Get<NewAdvEventTable>();
            others = rows.filter(row => row.ID != id && !ruler.Get<Adventures>().All.Exists(held => held.Eid == row.ID));
            rows.delete(others.Contains);
        });
        Tap(NewAdvEventTable.Instance.findById(id)!.GroupID == HeroGiver ? page.HeroEvtBtn : page.InquireBtn);
        Arrange(ruler => others.ForEach(ruler.Realm.Tables.Get<NewAdvEventTable>().add));
        return Held(id)!;
    }

    protected void Choose(string key)
    {
        game.Await(PAGE_DIALOG);
        var answers = PlayedGame.Find<DialogUI>(PAGE_DIALOG).ButtonList;
        game.Until(() =>
        {
            if (answers.Any(button => button.Node.ActiveInTree && button.Text == Util._T(key)))
                return true;
            PlayedGame.Tap(0, 0);
            return false;
        });
        PlayedGame.Step(12);
        Tap(answers.Single(button => button.Text == Util._T(key)));
    }

    /// <summary>Listens to an adventure's final talk and takes its award.</summary>
    protected void Collect(int id)
    {
        var coins = Player.NormalMoney;
        Listen();
        TakeAward();
        Assert.True(Player.NormalMoney > coins);
        Assert.Null(Held(id));
    }

    protected AdvantureEventListUI OpenList()
    {
        Tap(OpenKeeper().ToggleBtn);
        return game.Await<AdvantureEventListUI>(List);
    }

    protected static AdvantureEventTemplete RowOf(int id) =>
        Rows<AdvantureEventTemplete>(PlayedGame.Find<AdvantureEventListUI>(List).EventWrapContent).Single(row => row.Adventure.EventId == id);

    private static int HeroGiver => NewAdvWareHouseTable.Instance.find(static row => row.Type == NewAdvType.HERO)!.ID;
}
