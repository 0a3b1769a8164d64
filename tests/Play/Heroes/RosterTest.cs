using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Base of tests of the heroes' pages. Each test begins and ends on the main screen.</summary>
public abstract class RosterTest(PlayedRuler game) : IClassFixture<PlayedRuler>, IDisposable
{
    protected const string Roster = PAGE_HERO_LIST;
    protected const string HeroPage = PAGE_HERO_INFO;
    protected const string Message = PAGE_MESSAGEBOX;

    protected static PlayerData Player => PlayerData.Instance;

    protected PlayedRuler Game { get; } = game;

    public void Dispose()
    {
        Game.Settle();
        foreach (var page in MenuManager.Instance.ShowPanels.Where(static page => page.Layer > 1).Reverse().ToArray())
            MenuManager.Instance.hidePage(page.PageName, isTransition: false);
        GC.SuppressFinalize(this);
    }

    /// <summary>Returns the visible cells of a list, in order.</summary>
    protected static List<T> Cells<T>(UIBetterWrapContent list)
        where T : Component =>
        [.. list.Items.Where(static item => item.trans.Active).OrderBy(static item => item.actualIndex).Select(static item => item.trans.Get<T>()!)];

    internal void Arrange(Action<Player> change)
    {
        Game.World.Arrange(SampleNames.Ruler, change);
        Game.Settle();
    }

    /// <summary>Gives the player new heroes with the given card. The heroes count as already introduced, so no page opens for them.</summary>
    /// <returns>The first of the new heroes.</returns>
    protected LocalHeroData Recruit(uint card, uint level = 1, uint starLevel = 0, int copies = 1)
    {
        var given = new List<HeroInfo>();
        Game.World.Arrange(SampleNames.Ruler, player => given.AddRange(Enumerable.Range(0, copies).Select(_ => Recruiting.Give(player, card, level, starLevel))));
        Game.Until(() => Player.GetHeroByUid((long)given[0].Udid) != null);
        var hero = Player.GetHeroByUid((long)given[0].Udid)!;
        Newcomers.Met(hero);
        Game.Settle();
        return hero;
    }

    protected void Give(AwardItemType type, uint number, params uint[] ids)
    {
        foreach (var id in ids.DefaultIfEmpty())
            Game.World.Give(SampleNames.Ruler, type, number, id);
        Game.Settle();
    }

    protected void Tap(Component piece) => Tap(piece.Node);

    protected void Tap(Node piece)
    {
        PlayedGame.Tap(piece);
        Game.Settle();
    }

    protected TTab OpenRoster<TTab>(HeroListType tab = HeroListType.HERO_LIST_HERO)
        where TTab : RosterTab
    {
        Tap(PlayedGame.Find<MenuPanel>(PAGE_MAIN).Node.AllBelow<Door>().Single(static door => door.Page == Roster));
        Tap(Game.Await<HeroListUI>(Roster).Tabs[(int)tab]);
        return PlayedGame.Find<TTab>(Roster);
    }

    /// <summary>Scrolls to a hero in the list and opens their page.</summary>
    protected HeroInfoUI OpenHero(LocalHeroData hero)
    {
        var tab = OpenRoster<OwnedTab>();
        Tap(Reach<HeroCard>(tab, card => card.HeroData == hero));
        return Game.Await<HeroInfoUI>(HeroPage);
    }

    /// <summary>Scrolls until the wanted cell is the first one in view.</summary>
    protected T Reach<T>(RosterTab tab, Predicate<T> isWanted)
        where T : Component
    {
        var list = tab.CardWrapContent;
        for (var index = 0; index < list.MaxSize; index++)
        {
            list.MoveActualIndexPos(index);
            if (list.Items.Single(item => item.actualIndex == index).trans.Get<T>() is not { } cell || !isWanted(cell))
                continue;
            Game.Settle();
            return cell;
        }

        throw new InvalidOperationException("The list has no such cell.");
    }

    /// <summary>Checks the text of the message box and closes it.</summary>
    protected void Read(string key, params object[] values)
    {
        Game.Await(Message);
        Assert.True(PlayedGame.Sees(Hufu.Game.Core.Util.Fill(key, values)), key);
        Close(Message);
    }

    protected void Close(string page)
    {
        Game.Await(page);
        PlayedGame.Escape();
        Game.AwaitGone(page);
        Game.Settle();
    }
}
