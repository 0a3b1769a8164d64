/*
 * Fills the sample player's camp with fixed levels, stores, a running upgrade and a running
 * training when SampleRuler is reported.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using NetMsg;

namespace Hufu.LocalServer.Camp;

/// <summary>Sets up the camp of the sample player, who is used in tests and screenshots.</summary>
internal static class SampleCamp
{
    [Hears]
    private static void BuildCamp(Player player, SampleRuler sample)
    {
        // The remainder is 0 to 3, so the other buildings get levels 8 to 11 and stay below the
        // base camp's 12.
        for (var type = CampType.BaseCamp; type <= CampType.SwapCamp; type++)
            player.Get<CampYard>().SetLevel(type, type == CampType.BaseCamp ? 12 : (uint)(11 - (int)type % 4));
        player.Get<CampYard>().Building(CampType.MarketCamp).Stored = 9_000;
        player.Get<CampYard>().Building(CampType.FarmlandCamp).Stored = 14_000;
        // The upgrade has 90 minutes left.
        player.Get<CampYard>().Building(CampType.BarrackCamp).Ready = player.Realm.Now + 5_400;
        player.Get<Barracks>().Enlist(player.Get<Barracks>().Rooms[1], soldiers: 1_200, seconds: 1_512);
    }
}
