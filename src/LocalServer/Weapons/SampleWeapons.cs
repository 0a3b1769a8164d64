using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.Tables;

namespace Hufu.LocalServer.Weapons;

/// <summary>Gives the sample player all kinds of weapons, armour and saddles, some new and some improved. Heroes wear most of them.</summary>
internal static class SampleWeapons
{
    [Hears]
    private static void Furnish(Player player, SampleRuler sample)
    {
        var heroes = player.Heroes.ToArray();
        var armoury = player.Get<Armoury>();
        foreach (var (i, row) in player.Realm.Tables.Get<WeaponBasicTable>().filter(_ => true).Index())
        {
            var kind = WeaponKind.Of(player, (uint)row.ID);
            var piece = armoury.Weapons.Add(kind.Make(new Random(row.ID)));
            piece.Strengthen = (uint)Math.Min(kind.Limits.StrengthenMax, i * 3 % 11);
            piece.Star = i % 4 == 1 ? 1u : 0;
            kind.Reckon(piece);
            if (i % 3 != 2)
                piece.Herouid = heroes[i % heroes.Length].Udid;
        }
        armoury.Weapons.Add(WeaponKind.Of(player, armoury.Weapons.First().Equipid).Make(new Random(0)));
    }
}
