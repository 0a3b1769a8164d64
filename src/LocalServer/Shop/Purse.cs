using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// The play money with which a player pays in the shop, instead of real money. The player gets some for each day on which they play. Money that the
/// player doesn't spend is kept for later days.
/// </summary>
internal sealed class Purse : RulerPart
{
    /// <summary>Play money that a player gets for each day on which they play. It is enough for the smallest pack of gold.</summary>
    private const uint DailyMoney = 6;

    /// <summary>Play money for developers and for the sample player, who is used in tests and screenshots. It is enough to buy everything.</summary>
    private const uint Plenty = 1_000_000;

    private uint paid;

    /// <summary>Pays for goods if there is enough money. The price is the one that the client shows.</summary>
    public bool Pay(ShopRechargeData goods)
    {
        var price = (uint)(Realm.Tables.Get<ShopProductInfoTable>().findById(goods.ProductInfoId)?.Price ?? goods.PriceScore);
        var left = Player.ReadAttribute(PlayMoney.Key);
        if (left < price)
            return false;
        Player.SetAttribute(PlayMoney.Key, left - price);
        return true;
    }

    [Hears]
    private static void Fill(Player player, Entering news)
    {
        player.Get<Purse>().Fill();
        if (player.Realm.Interference.TakesDeveloperCommands)
            player.Get<Purse>().FillToTheBrim();
    }

    [Hears]
    private static void Fill(Player player, NewDay news)
    {
        if (player.IsPresent)
            player.Get<Purse>().Fill();
    }

    [Hears]
    private static void Furnish(Player player, SampleRuler sample) => player.Get<Purse>().FillToTheBrim();

    private void Fill()
    {
        if (Realm.Calendar.Turned(paid, Realm.Now) == null)
            return;
        paid = Realm.Now;
        Player.AddToAttribute(PlayMoney.Key, DailyMoney);
    }

    private void FillToTheBrim() => Player.SetAttribute(PlayMoney.Key, Math.Max(Plenty, Player.ReadAttribute(PlayMoney.Key)));
}
