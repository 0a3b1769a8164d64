using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>The play money of a ruler. He gets some for each day on which he plays, and what he doesn't spend stays.</summary>
internal sealed class Purse : RulerPart
{
    /// <summary>A day's money buys the smallest pack of gold.</summary>
    private const uint DailyMoney = 6;

    /// <summary>For whoever is to try everything: the sample ruler, and developers.</summary>
    private const uint Plenty = 1_000_000;

    private uint paid;

    /// <summary>Takes the price of some goods, as the client reads it, if there is enough.</summary>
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
