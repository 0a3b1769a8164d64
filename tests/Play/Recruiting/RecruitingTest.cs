using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Main;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Base of tests that recruit heroes.</summary>
public abstract class RecruitingTest(PlayedRuler game) : RosterTest(game)
{
    protected const string Arrival = PAGE_GET_HERO;
    protected const string Question = PAGE_MESSAGEBOX_CONFIRM;

    protected static int Gold => Player.SpecialMoney + Player.BindSpecialMoney;

    protected static int Held(int item) => Player.GetPropByid(item)?.Number ?? 0;

    /// <summary>Lets the game run until its clock has advanced by this many seconds.</summary>
    protected void Watch(double seconds)
    {
        var end = Time.RealNow + seconds;
        Game.Until(() => Time.RealNow >= end);
    }

    protected void Hold(uint item, uint number) => Arrange(player =>
    {
        if (Bag.Stack(player, item) is { } stack)
            Bag.Take(player, stack, stack.Num);
        Bag.Put(player, item, number);
    });

    /// <summary>Taps a button of the menu beside the small map, after opening the menu.</summary>
    protected void TapDoor(TopButton door)
    {
        var menu = PlayedGame.Find<MiniMapMenu>(PAGE_MINI_MAP);
        if (!menu.IsMenuShowed)
            Tap(menu.MenuButton);
        Watch(1);
        Tap(menu[door]);
    }

    protected void HoldGold(uint gold) => Arrange(player =>
    {
        player.Record.Gold = gold;
        player.Record.Bindgold = 0;
    });

    protected int Welcome() => Game.Welcome();

    protected void Agree(string page = Question)
    {
        Game.Await(page);
        Game.TapText(Util._T("LOC_UI_FONT_SANS_COMMON_OK_LABEL"));
        Game.AwaitGone(page);
        Game.Settle();
    }
}
