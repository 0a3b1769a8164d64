/*
 * Refresh sorts the friendships into a list, and the cells, their contents and the taps on their
 * visit buttons all refer to that list by index.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Heroes;

/// <summary>The player's friendships with heroes. Heroes with the most stars come first.</summary>
public sealed class FavorTab : RosterTab
{
    private List<HeroFriendshipData> friends = [];

    protected override void Refresh()
    {
        // Ties in stars are decided by level, then experience: (5, 2, 10) comes before (5, 1, 90).
        friends = [.. Player.HeroFriendship.Values.OrderByDescending(static friend => (HeroOrder.StarOf(friend.HeroClass), friend.Level, friend.Exp))];
        ShowCells(friends.Count, fromStart: true);
    }

    protected override void Fill(Node cell, int index) => cell.Get<HeroListFavorEntry>()!.InitHeroData(friends[index].HeroClass);

    protected override Node TapTarget(Node cell) => cell.Get<HeroListFavorEntry>()!.VisitBtn;

    protected override void Tapped(Node cell, int index) => HeroVisit.Offer(friends[index].HeroClass, Const.Menu.PAGE_HERO_LIST);
}
