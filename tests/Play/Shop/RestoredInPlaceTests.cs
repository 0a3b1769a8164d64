/*
 * Breaks the link while the player is in the arena and follows both outcomes, a reconnection in
 * place and a return to the login. The first test notes data, clock and shop selection before the
 * break and compares them afterwards, then buys a pack to prove that the new link works. The
 * second silences CSReLogin before dropping the clients and lets it through again before entering.
 */
using Hufu.Game.Startup.Platform;
using Hufu.Game.World;
using Hufu.Pages.Shop;
using Hufu.Play.Tests.Arena;

namespace Hufu.Play.Tests.Shop;

/// <summary>
/// Tests what happens when the connection breaks in the arena. The client then reconnects without leaving the arena, and must still have all its
/// data. If the server doesn't reply, the client returns to the login screen.
/// </summary>
public sealed class RestoredInPlaceTests : ShopJourney
{
    private const int Neighbour = 20;

    [Fact]
    public void A_ride_the_camp_the_books_and_the_shop_survive_a_link_that_broke_in_the_arena()
    {
        Begin();
        var known = Known();
        WorldManager.Player!.GotoCity(Player.CurrentCityId, Neighbour);
        game.Until(static () => WorldManager.Player.IsMoving);
        Tap(game.EnterArena().ShopBtn);
        var shop = game.Await<PropShopUI>(GoodsPage);
        var offer = shop.Selected!.ItemId;

        var clock = Timer.Now;
        // Moves only the servers' clock, unlike Pass in ShopJourney, which also sets the client's.
        // The client can catch up with the hour only through the reconnection; the range allows
        // six minutes more for time that runs meanwhile.
        game.World.Pass(TimeSpan.FromHours(1));
        game.LoseLink();
        game.AwaitArena();
        Assert.InRange(Timer.Now - clock, TimeSpan.FromHours(1), TimeSpan.FromHours(1.1));
        Assert.Equal(known, Known());
        game.Until(static () => !WorldManager.Player.IsMoving);
        game.Settle();
        Assert.Equal((Neighbour, offer), (Player.CurrentCityId, shop.Selected?.ItemId));

        // Pages opened in the arena lie above its hub, so it can take several steps back to leave.
        while (IsUp(PlayedArena.Hub))
            Back();
        Pay(OpenRecharge().Offers.Cells[0]);
        Read(Paid);
        Assert.Equal("{}", PaymentGuard.GetIncompletePayments());

        static (int Books, int Houses) Known() => (Player.SkillFragments.Count, Player.CampData.CampStates.Count);
    }

    [Fact]
    public void A_server_that_stays_silent_leads_back_to_the_login()
    {
        Begin();
        game.EnterArena();
        game.World.Interference.Silence(MessageId.CSReLogin);
        game.World.DropClients();
        game.Tap("ButtonOK");
        game.See("Enter the realm");
        foreach (var trouble in (string[])["link lost", "Restore Error", "restore fail"])
            game.Forgive(trouble);
        game.World.Interference.Silence(MessageId.CSReLogin, isSilent: false);
        game.Enter();
        game.UntilMainScreen();
    }
}
