using Hufu.Engine;
using Hufu.Game.Core;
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
    public void An_award_leads_to_the_new_level_that_tells_what_it_opens_and_one_tap_leads_on()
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
        var experience = PlayerLevelUpTable.Instance.filter(static row => row.Level is >= 6 and <= 10).Sum(static row => row.Exp);
        game.World.Arrange(SampleNames.Ruler, ruler => ruler.Give(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.EXP, Num = (uint)experience } } }));
        game.Await(PAGE_BAG_USE_ITEM);
        game.Settle();
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_FUNC_OPEN));
        game.Until(static () => MenuManager.Instance.getPageState(PAGE_LEVEL_UP) == MenuPanel.Status.SHOW);
        var page = PlayedGame.Find<LevelUpUI>(PAGE_LEVEL_UP);
        PlayedGame.Step(10);
        PlayedGame.Tap(0, 0);
        Assert.True(page.IsShowed);
        game.Until(() => page.Hint.Active);
        game.Settle();
        PlayedGame.Keep("level-up");
        Assert.True(PlayedGame.Sees($"{PlayerCaptainPointTable.Instance.findByLevel(player.PlayerLevel)!.CaptainPoint}"));
        FunctionType[] opened = [.. player.FuncOpenData.Waiting];
        Assert.Equal([FunctionType.ARENARANK, FunctionType.GUILD, FunctionType.BIOGRAPHY], opened);
        Assert.True(PlayedGame.Sees(Util._T("LOC_FUNCTION_ARENA_DESC")) && PlayedGame.Sees(Util._T("LOC_FUNCTION_LEGION_DESC")));
        PlayedGame.Tap(0, 0);

        var presented = new List<FunctionType>();
        var unlocks = new Following();
        unlocks.Hear<MenuHelper.FuncOpenWrapper>(Const.UIEvents.EVENT_UNLOCK_FUNC, feature => presented.Add(feature.Type));
        game.Await(PAGE_FUNC_OPEN);
        PlayedGame.Step(8);
        PlayedGame.Keep("feature-flies");
        game.Until(() => player.FuncOpenData.GetFuncState(FunctionType.GUILD) == FuncOpenState.OPENED);
        Assert.Equal(opened[..2], presented);

        // There was no room for the third one: it waits for a tap on its own page.
        game.Await(PAGE_FUNC_OPEN);
        game.Settle();
        PlayedGame.Keep("feature");
        Assert.NotEqual(FuncOpenState.OPENED, player.FuncOpenData.GetFuncState(FunctionType.BIOGRAPHY));
        PlayedGame.Tap(0, 0);
        PlayedGame.Step(10);
        Assert.Equal(PAGE_FUNC_OPEN, HitTest.At(default)?.GetInParents<MenuPanel>()?.PageName);
        game.Until(() => player.FuncOpenData.GetFuncState(FunctionType.BIOGRAPHY) == FuncOpenState.OPENED);
        unlocks.End();
        Assert.Equal(opened, presented);
        Assert.False(player.PlayerLevelUped);
    }
}
