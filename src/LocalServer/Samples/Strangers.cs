/*
 * Fills a new realm with computer players, one for each pair of names. Settle runs when a realm is
 * opened and derives sex, portrait, level, honours and arena rank from the position in the list,
 * so the players are graded from weakest to strongest. March then puts each of them on the road to
 * another city.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Shareproto;

namespace Hufu.LocalServer.Samples;

/// <summary>Creates the computer players of a new realm.</summary>
internal static class Strangers
{
    private static readonly (string English, string Chinese)[] names =
    [
        ("Mingyue", "明月"), ("Ironwing", "铁鹤"), ("Oldfox", "老狐"), ("Ladypear", "梨夫人"), ("Hanriver", "汉水"), ("Redsash", "红绫"),
        ("Lowdrum", "静鼓"), ("Icewind", "朔风"), ("Jadeox", "玉牛"), ("Wuke", "吴客"), ("Pinehall", "松堂"), ("Thirdbow", "三弓"),
    ];

    [Hears]
    private static void Settle(Realm realm, Opened news)
    {
        // A realm that was loaded already has these players, and going on would create them a
        // second time.
        if (!news.IsNew)
            return;
        for (var i = 0; i < names.Length; i++)
        {
            var player = realm.Rulers.CreateComputer();
            Naming.Bestow(player, realm.Say(names[i].English, names[i].Chinese));
            player.Record.Sex = (uint)i % 2;
            player.Record.Icon = Faces.Of((uint)i);
            Settling.Settle(player, isGuided: false);
            // Levels rise in steps of four, from 12 for the first name to 56 for the twelfth.
            player.Record.Level = (uint)(12 + i * 4);
            player.Record.Rank = (uint)(1 + i / 2);
            player.Record.Title = (uint)(1 + i / 2 * 2);
            player.Record.Reputation = (uint)(800 * i + 350);
            player.Record.Exploit = (uint)(620 * i + 90);
            // The cube spreads the weaker players far apart: the last name gets rank 3, the one
            // before it rank 5, and the first rank 2665.
            realm.Get<Ladder>().Swap(Rival.Of(player), (uint)(3 + 2 * Math.Pow(names.Length - 1 - i, 3)));
            TeamAnswers.Fill(player, 0, player.Heroes.Select(hero => hero.Udid).Take(Player.TeamSize));
            March(realm, player, i);
        }
    }

    private static void March(Realm realm, Player player, int index)
    {
        var home = player.Record.CampCityId;
        var cities = realm.Land.Cities.Where(city => city.CityId != home).ToArray();
        // Home is left out above, so the way leads to a different city. The remainder needs at
        // least one such city. Starting points run from 0 to 0.7 of index % 8, so index 9 begins
        // at 0.1.
        var way = realm.Land.FindWay(home, cities[index * 5 % cities.Length].CityId, begun: 0.1f * (index % 8));
        player.Get<Marches>()[0] = new March(realm.Land, new RunPathAck { Path = way, State = RunState.Runing });
    }
}
