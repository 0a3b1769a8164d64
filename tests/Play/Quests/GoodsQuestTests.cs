/*
 * Hands in wood and goods for quests and checks each stage from having too little to being paid.
 * Deal creates a quest with known demands, and Arrange, Lose and Give set the ruler's stock so
 * that it lies just below or exactly at the target. The page variables are found once and used
 * again after the page was closed and reopened, so the tests depend on the game keeping the same
 * page object. IsPaid wraps the tap that hands the goods in.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Items;
using Hufu.Pages.Quests;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>Tests quests that ask for resources and goods.</summary>
public sealed class GoodsQuestTests : QuestJourney
{
    private const string Collection = PAGE_MATERIALS_COLLECTION;
    private const string HandIn = PAGE_CITY_CITY_QUEST_HANDIN;
    private const uint Carp = 5303;
    private const uint Peach = 5305;
    private const uint Lychee = 5310;

    [Fact]
    public void A_quest_for_resources_can_be_handed_in_once_boxes_or_the_camp_have_brought_enough()
    {
        ClearTable();
        // The ruler starts one wood short, 2999 of 3000, so the smallest gain is enough to finish
        // the quest.
        var quest = Deal(QuestType.Collection, change: static (ruler, quest) =>
        {
            quest.Data.Collection.CollectionType = Shareproto.ResourceType.ResourceWood;
            quest.Data.Collection.Target = 3000;
            ruler.Record.Wood = 2999;
        });
        OpenQuests();
        Accept(quest);
        var page = game.Await<CityCityMaterialsCollection>(Collection);
        Keep("quest-collection");
        // This part of the page shows while wood is lacking. Near the end of the test, with 3000
        // wood, it must be hidden.
        Assert.True(page.MaterialsValue.Active);
        Tap(page.DonateBtn);
        // As wood is lacking, the donate button leads to the boxes instead of paying. The first
        // box is used.
        Tap(Rows<BoxRow>(game.Await<GetBagItemBoxUI>(PAGE_COMMON_GRTUSEBAGITENBOX).BoxWrapContent)[0].UseButton);
        Tap(game.Await<PropsDetailUI>(PAGE_PROPS_DETAIL).OKBtn);
        TakeAward();
        // The list of boxes may still be open after the award, and is closed only then.
        if (IsUp(PAGE_COMMON_GRTUSEBAGITENBOX))
            Back(PAGE_COMMON_GRTUSEBAGITENBOX);
        // Whatever the box adds to 2999, the label must stop at the target.
        Assert.Equal("3000/3000", Card(AwaitQuests(), quest).ProgressLabel.Text);

        // Without items there are no boxes to open, so the same button must now report the lack of
        // wood.
        Arrange(static ruler =>
        {
            ruler.Items.Clear();
            ruler.Record.Wood = 2999;
        });
        Tap(Card(AwaitQuests(), quest).Spe_SubmitButton);
        Tap(game.Await<CityCityMaterialsCollection>(Collection).DonateBtn);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.NotEnoughWood));
        LeaveHall();
        TapShortcut(quest);
        Assert.Equal("3000", game.Await<CityCityMaterialsCollection>(Collection).TaskGoalLabel.Text);
        Back(Collection);

        // One wood brings the stock to exactly 3000, which is why nothing may be left after the
        // payment.
        game.World.Give(SampleNames.Ruler, AwardItemType.WOOD, 1);
        game.Settle();
        TapShortcut(quest);
        Tap(Card(Arrive<CityCityHallQuestUI>(HallQuests), quest).Spe_SubmitButton);
        Assert.False(game.Await<CityCityMaterialsCollection>(Collection).MaterialsValue.Active);
        IsPaid(quest, () => Tap(page.DonateBtn));
        Assert.Equal(0, Player.Wood);
    }

    [Fact]
    public void Goods_for_a_quest_are_chosen_and_handed_in_between_two_talks()
    {
        ClearTable();
        // The new demand replaces the whole object, so the award of the dealt quest is carried
        // over. Without it, the payment would lack its award.
        var specialty = Deal(QuestType.HandInItem, change: static (_, quest) =>
            quest.Data.HandInItem = new() { IsSpecialty = true, ItemId = Carp, Target = 2, Award = quest.Data.HandInItem.Award });
        // This quest accepts any item of a group, so the player has a choice. It is dealt as
        // already accepted, and so skips the first talk.
        var food = Deal(QuestType.HandInItem, QuestState.AcceptQuest, static (_, quest) =>
            quest.Data.HandInItem = new() { IsGroup = true, GroupId = 1, ItemId = Carp, Target = 1, Award = quest.Data.HandInItem.Award });
        // The specialty quest must start without carps, because the steps below count them from 0
        // to 2.
        Lose(Carp);
        Tap(Card(OpenQuests(), specialty).AcceptButton);
        var page = game.Await<CityQuestHandInItem>(HandIn);
        PlayedGame.Step(60);
        Keep("quest-goods-asked");
        Assert.Equal((true, false, "2"), (page.CenterObj.Node.Active, page.RightObj.Active, page.CenterObj.Item.Number!.Text));
        Tap(page.DialogInfoObj);

        Choose(specialty);
        // The page also opens with nothing to hand in, and then says so. Donating is refused, and
        // the other button shows where to get the item.
        Assert.True(page.NothingHeld.Active);
        Tap(page.DonateBtn);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.ItemNotEnough));
        Tap(page.GetWayBtn);
        Read(Util._T("LOC_ITEM_NAME_5303"), PAGE_GET_WAY_MESSAGEBOX_UI);
        Tap(page.CloseBtn);

        Choose(food);
        var rows = Rows<PropListProp>(page.BetterWrapContent);
        // Both stocks are noted before the choice, to see which of them pays.
        var peaches = Held(Peach);
        var lychees = Held(Lychee);
        // The first row is selected from the start. Tapping the second must move the payment to
        // the lychees and leave the peaches alone.
        Assert.Equal([true, false], rows.Select(static row => row.Selected.Active));
        Tap(rows[1]);
        Keep("quest-goods-choice");
        IsPaid(food, () => Tap(page.DonateBtn), Thanks);
        Assert.Equal((peaches, lychees - 1), (Held(Peach), Held(Lychee)));

        LeaveHall();
        // Each round reads the message first and then gives one carp. With 0 carps the item is
        // missing, with 1 of 2 there aren't enough, and after the loop there are 2.
        foreach (var lack in (string[])["LOC_UI_QUEST_HANDINITEM_NO_TITEM", "LOC_UI_QUEST_HANDINITEM_NOT_ENOUGH"])
        {
            TapShortcut(specialty);
            ReadBox(Util._T(lack));
            game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 1, Carp);
            game.Settle();
        }

        TapShortcut(specialty);
        Choose(specialty);
        IsPaid(specialty, () => Tap(page.DonateBtn), Thanks);
        // The quest takes both carps, and 2 - 2 leaves none.
        Assert.Equal(0, Held(Carp));

        void Choose(Game.State.LocalQuestData quest)
        {
            Tap(Card(AwaitQuests(), quest).Spe_SubmitButton);
            game.Await(HandIn);
        }

        // The talk after the payment. It is handed to IsPaid as a further step, because a tap must
        // end the talk.
        void Thanks()
        {
            Assert.False(page.LeftObj.Node.Active);
            Keep("quest-goods-thanks");
            Tap(page.DialogInfoObj);
        }
    }
}
