using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Camp;
using Hufu.Pages.Items;
using Hufu.Pages.Maps;

namespace Hufu.Play.Tests.Guide;

/// <summary>Each later row of the guide can be begun after a restart, and is played to its end by whoever follows the finger.</summary>
public sealed class LaterRowsTests : IDisposable
{
    private const int MostTaps = 150;
    private const int Barracks = 22;
    private const int Aims = 28;

    private readonly PlayedGame game = new();

    private static int Gold => PlayerData.Instance.SpecialMoney + PlayerData.Instance.BindSpecialMoney;

    public void Dispose() => game.Dispose();

    /// <summary>HUFU_ROWS=1:18,2:30 plays only these.</summary>
    public static TheoryData<int, int> Rows
    {
        get
        {
            var rows = Environment.GetEnvironmentVariable("HUFU_ROWS") ?? "1:16,1:17,1:18,1:19,1:20,1:21,1:22,1:23,1:26,1:27,1:28,2:30,2:32,2:33";
            return [.. rows.Split(',').Select(static row => Array.ConvertAll(row.Split(':'), int.Parse)).Select(static row => (row[0], row[1]))];
        }
    }

    [Theory]
    [MemberData(nameof(Rows))]
    public void A_row_leads_from_the_map_to_its_end(int track, int row)
    {
        var player = game.BeginAt((uint)row, (uint)track);
        var taps = 0;
        player.Before = what =>
        {
            Assert.True(taps < MostTaps, $"Row {row} has no end: {what}");
            Assert.All(MenuManager.Instance.ShowPanels.OfType<BagUseItemAwardUI>(), static award => Assert.True(award.AwardRoot.Node.Children.Count > 0));
            PlayedGame.Keep($"row-{track}-{row:00}-{taps++:00}");
        };
        player.UntilDone(row);
        Assert.True(TutorialSystem.Instance.LastId >= row);
    }

    [Fact]
    public void The_aims_of_the_country_can_all_be_read()
    {
        const string page = Const.Menu.PAGE_WORLD_EVENTS;
        var player = game.BeginAt(Aims);
        player.Until(static () => MenuManager.Instance.getPageState(page) == MenuPanel.Status.SHOW);
        game.Settle();
        var aims = PlayedGame.Find<WorldObjectivesUI>(page);
        var first = aims.ObjectiveDescLabel.Text;
        PlayedGame.Tap(aims.ObjectiveBtns[2].Node);
        game.Settle();
        Assert.NotEqual(first, aims.ObjectiveDescLabel.Text);
        player.UntilDone(Aims);
    }

    [Fact]
    public void Whoever_keeps_his_gold_in_the_barracks_is_asked_again_if_he_likes_and_led_on()
    {
        var player = game.BeginAt(Barracks);
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_MESSAGEBOX_CONFIRM) == MenuPanel.Status.SHOW);
        var gold = Gold;

        // The question is only put away: the finger leads to it again.
        PlayedGame.Escape();
        game.AwaitGone(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_MESSAGEBOX_CONFIRM) == MenuPanel.Status.SHOW);
        Refuse();
        AskAgain();
        Refuse();
        player.UntilDone(Barracks);
        Assert.True(Gold >= gold);
    }

    [Theory]
    [InlineData(0u)]
    [InlineData(300u)]
    public void Haste_costs_nothing_in_the_lesson_also_after_a_refusal_and_its_price_from_then_on(uint gold)
    {
        var player = game.BeginAt(Barracks);
        game.World.Arrange(GuidedPlayer.Account, ruler => (ruler.Record.Gold, ruler.Record.Bindgold) = (gold, 0));
        game.Until(() => Gold == gold);
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_MESSAGEBOX_CONFIRM) == MenuPanel.Status.SHOW);
        Refuse();
        AskAgain();
        game.Tap("YesButton");
        game.Until(static () => BarrackSlots.GetCanReceiveNum() > 0);
        player.UntilDone(Barracks);
        Assert.Equal((int)gold, Gold);
        Assert.Equal(0, BarrackSlots.GetCanReceiveNum());

        game.World.Arrange(GuidedPlayer.Account, static ruler => ruler.Record.Gold = 9);
        Hasten(room: 1, seconds: 120);
        game.Until(static () => Gold == 7);
    }

    /// <summary>He has left the game in the middle of it, and is taught once more.</summary>
    [Fact]
    public void The_drill_master_pays_whenever_he_says_so()
    {
        var player = game.BeginAt(Barracks);
        var gold = Gold;
        var reserve = PlayerData.Instance.Soldiers[0];
        var offer = Util._T("LOC_GUIDE_HASTE_ASK").Split("{0}")[^1];
        var offers = 0;
        player.Before = what =>
        {
            if (what.StartsWith(Const.Menu.PAGE_MESSAGEBOX_CONFIRM, StringComparison.Ordinal) && PlayedGame.Sees(offer))
                offers++;
        };
        player.Until(() => PlayerData.Instance.Soldiers[0] > reserve);
        game.Interrupt(isLink: false);
        player.UntilDone(Barracks);
        Assert.Equal((2, gold), (offers, Gold));

        // From then on he pays himself.
        Hasten(room: 0, seconds: 60);
        game.Settle();
        Assert.Equal(gold - 1, Gold);
    }

    [Fact]
    public void Whose_reserve_is_full_leaves_his_new_soldiers_in_the_yard()
    {
        const uint full = 8000;
        var player = game.BeginAt(Barracks);
        game.World.Arrange(GuidedPlayer.Account, static ruler => ruler.Record.Soldiers[0] = full);
        game.Until(static () => PlayerData.Instance.Soldiers[0] == full);
        player.UntilDone(Barracks);
        Assert.Single(BarrackSlots.GetCanReceiveIds());
    }

    /// <summary>He trains soldiers after the lesson, and pays for haste.</summary>
    private void Hasten(int room, uint seconds) => game.World.Arrange(GuidedPlayer.Account, ruler =>
    {
        var barracks = ruler.Get<LocalServer.Camp.Barracks>();
        barracks.Enlist(barracks.Rooms[room], soldiers: 100, seconds);
        barracks.Hasten([]);
    });

    /// <summary>Once the guide lets him, he taps the button for haste himself.</summary>
    private void AskAgain()
    {
        game.Until(static () => MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().All(static lesson => !lesson.ColliderObject.Active));
        PlayedGame.Tap(PlayedGame.Find<CampBarrackSoliderListUI>(Const.Menu.PAGE_CAMP_BARRACK_SOLDIERS_LIST).Slots[0].SpeedUpButton.Node);
        game.Await(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
    }

    private void Refuse()
    {
        game.Tap("NoButton");
        game.AwaitGone(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
    }
}
