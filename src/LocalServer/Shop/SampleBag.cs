using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;

namespace Hufu.LocalServer.Shop;

/// <summary>Gives some of every item to the sample player, who is used in tests and screenshots.</summary>
internal static class SampleBag
{
    [Hears(Order = SampleRuler.Early)]
    private static void Fill(Player player, SampleRuler sample)
    {
        foreach (var item in player.Realm.Tables.Get<ItemPropTable>().filter(item => item.IsOpen))
            Bag.Put(player, (uint)item.ID, 1 + (uint)(item.ID * 7 % 30));
    }
}
