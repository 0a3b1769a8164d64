/*
 * Plays the way from an award of experience through the level-up page to the pages that present
 * newly opened features. The ruler is put at level 5 before the game starts and gets the award
 * while it runs. The pages then come in a fixed order: award, level-up, and a page for each
 * waiting feature, with a tap needed to move on.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Common;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Common;

public sealed class LevelUpTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_award_leads_to_the_new_level_and_that_to_each_feature_that_has_opened()
    {
        game.World.Arrange(SampleNames.Ruler, static player =>
        {
            player.Record.Level = 5;
            player.Record.Exp = 0;
        });
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        var player = PlayerData.Instance;
        // Sums the experience of the rows for levels 6 to 10, which carries a ruler at level 5
        // with none over several levels in one award.
        var experience = PlayerLevelUpTable.Instance.filter(static row => row.Level is >= 6 and <= 10).Sum(static row => row.Exp);
        game.World.Arrange(SampleNames.Ruler, ruler => ruler.Give(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.EXP, Num = (uint)experience } } }));
        game.Await(PAGE_BAG_USE_ITEM);
        game.Settle();
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_FUNC_OPEN));
        game.TakeAward();

        var page = game.Await<LevelUpUI>(PAGE_LEVEL_UP);
        // A tap after 30 steps comes too early and must leave the page up; the second tap counts
        // because the hint is showing by then.
        PlayedGame.Step(30);
        PlayedGame.Tap(0, 0);
        Assert.True(page.IsShowed);
        game.Until(() => page.Hint.Active);
        game.Settle();
        PlayedGame.Keep("level-up");
        Assert.True(PlayedGame.Sees($"{PlayerCaptainPointTable.Instance.findByLevel(player.PlayerLevel)!.CaptainPoint}"));
        PlayedGame.Tap(0, 0);

        var presented = new List<FunctionType>();
        // Peeking leaves the feature in the queue, and it becomes OPENED only after the tap and
        // the flight. The page must still catch taps at the centre while the feature flies.
        while (player.FuncOpenData.PeekWaitOpenFunc() is var next and not FunctionType.INVALID)
        {
            game.Await(PAGE_FUNC_OPEN);
            PlayedGame.Step(150);
            PlayedGame.Keep("feature");
            Assert.NotEqual(FuncOpenState.OPENED, player.FuncOpenData.GetFuncState(next));
            PlayedGame.Tap(0, 0);
            PlayedGame.Step(8);
            PlayedGame.Keep("feature-flies");
            Assert.Equal(PAGE_FUNC_OPEN, HitTest.At(default)?.GetInParents<MenuPanel>()?.PageName);
            game.Until(() => player.FuncOpenData.GetFuncState(next) == FuncOpenState.OPENED);
            presented.Add(next);
        }

        Assert.Equal([FunctionType.ARENARANK, FunctionType.GUILD, FunctionType.BIOGRAPHY], presented);
        Assert.False(player.PlayerLevelUped);
    }
}
