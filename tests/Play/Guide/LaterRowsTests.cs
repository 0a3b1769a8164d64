using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Items;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests lessons of the tutorial, from the 16th on. Each lesson must be able to start right after the player has entered the game. A player who only
/// follows the tutorial must be able to finish the lesson.
/// </summary>
public sealed class LaterRowsTests : IDisposable
{
    private const int MostTaps = 150;
    private const int Barracks = 22;
    private const int Aims = 28;

    private readonly PlayedGame game = new();

    private static int Gold => PlayerData.Instance.SpecialMoney + PlayerData.Instance.BindSpecialMoney;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The lessons to test, each with the number of the tutorial's variant to which it belongs. To test other lessons, list them in the environment
    /// variable HUFU_ROWS. For example, "1:18,2:30" means lesson 18 of variant 1 and lesson 30 of variant 2.
    /// </summary>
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
    public void Each_later_row_of_the_tutorial_can_be_followed_to_its_end(int track, int row)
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
    public void The_aims_of_the_country_are_framed_before_he_leaves_them()
    {
        var player = game.BeginAt(Aims);
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_WORLD_EVENTS) == MenuPanel.Status.SHOW);
        var frame = PlayedGame.Find<TutorialControllerBase>("TutorialWorldTasks").QuadHint;
        game.Until(() => frame.Target != null);
        var begun = Engine.Time.Now;
        game.Until(() => frame.Target == null);

        // The highlight disappears by itself. It must stay long enough for the player to notice it.
        Assert.InRange(Engine.Time.Now - begun, 1, 2.1);
        player.UntilDone(Aims);
    }

    [Fact]
    public void Whoever_keeps_his_gold_in_the_barracks_is_led_on_when_the_batch_is_ready()
    {
        var player = game.BeginAt(Barracks);
        var gold = Gold;
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_MESSAGEBOX_CONFIRM) == MenuPanel.Status.SHOW);
        Refuse();
        game.World.Pass(TimeSpan.FromHours(1));
        game.Until(static () => BarrackSlots.GetCanReceiveNum() > 0);
        player.UntilDone(Barracks);
        Assert.True(Gold >= gold);
    }

    [Theory]
    [InlineData(0u)]
    [InlineData(300u)]
    public void Speeding_up_the_barracks_is_free_in_the_lesson_and_costs_its_price_afterwards(uint gold)
    {
        var player = game.BeginAt(Barracks);
        game.World.Arrange(GuidedPlayer.Account, ruler => (ruler.Record.Gold, ruler.Record.Bindgold) = (gold, 0));
        game.Until(() => Gold == gold);
        player.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_MESSAGEBOX_CONFIRM) == MenuPanel.Status.SHOW);
        Assert.True(PlayedGame.Sees(Util._T("LOC_GUIDE_HASTE_ASK").Split('{')[0]));
        Refuse();
        player.UntilDone(Barracks);
        Assert.Equal((int)gold, Gold);
        Assert.True(BarrackSlots.GetCanReceiveNum() > 0);

        game.World.Arrange(GuidedPlayer.Account, static ruler => ruler.Record.Gold = 9);
        Hasten(room: 1, seconds: 120);
        game.Until(static () => Gold == 7);
    }

    /// <summary>Trains soldiers in the barracks, and pays gold to finish the training at once.</summary>
    /// <param name="room">Index of the room in which the soldiers are trained.</param>
    /// <param name="seconds">Duration of the training without the payment. A longer training costs more gold.</param>
    private void Hasten(int room, uint seconds) => game.World.Arrange(GuidedPlayer.Account, ruler =>
    {
        var barracks = ruler.Get<LocalServer.Camp.Barracks>();
        barracks.Enlist(barracks.Rooms[room], soldiers: 100, seconds);
        barracks.Hasten([]);
    });

    private void Refuse()
    {
        game.Tap("NoButton");
        game.AwaitGone(Const.Menu.PAGE_MESSAGEBOX_CONFIRM);
    }
}
