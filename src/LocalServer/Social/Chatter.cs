using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>What computer rulers say, in the channels and to friends. Their lines are texts of the design tables: LOC_CHATTER_WORLD_1 and so on.</summary>
internal static class Chatter
{
    private const double ChanceToAskForFriendship = 0.1;

    public enum Topic
    {
        World,
        Force,
        Guild,
        Answer,
    }

    public static ChatAck Say(Player ruler, Topic topic, ChatAnswers.Channel channel, uint listener = 0)
    {
        var realm = ruler.Realm;
        var lines = Lines(realm, topic).ToArray();
        var city = realm.Land.Cities.ElementAt(realm.Chance.Next(realm.Land.Cities.Count));
        var text = string.Format(CultureInfo.InvariantCulture, lines[realm.Chance.Next(lines.Length)], realm.Text(realm.Tables.Get<WorldCityCityTable>().find(row => row.ID == city.CityId)!.LocName));
        return ChatAnswers.Say(ruler, new ReqChat { ChatType = (uint)channel, ToUserId = listener, Msg = text, Length = text.Length });
    }

    private static IEnumerable<string> Lines(Realm realm, Topic topic)
    {
        for (var number = 1; ; number++)
        {
            var key = string.Create(CultureInfo.InvariantCulture, $"LOC_CHATTER_{topic}_{number}").ToUpperInvariant();
            if (realm.Text(key) is var line && line == key)
                yield break;
            yield return line;
        }
    }

    [Hears]
    private static void Talk(Player ruler, ComputerTurn turn)
    {
        if (!ruler.Get<Presence>().IsHere)
            return;
        var place = ruler.Realm.Chance.Next(ruler.Record.GuildId == 0 ? 2 : 3);
        Say(ruler, (Topic)place, place switch { 0 => ChatAnswers.Channel.World, 1 => ChatAnswers.Channel.Force, _ => ChatAnswers.Channel.Guild });
    }

    /// <summary>He would like to know one of those who play, if he doesn't yet.</summary>
    [Hears]
    private static void MakeFriends(Player ruler, ComputerTurn turn)
    {
        var (realm, asked) = (ruler.Realm, ruler.Get<Correspondence>().Asked);
        var strangers = realm.Rulers.Present.Where(player => !asked.Contains(player.Id) && !player.Get<Acquaintances>().Friends.Contains(ruler.Id)).ToArray();
        if (strangers.Length == 0 || !ruler.Get<Presence>().IsHere || realm.Chance.NextDouble() >= ChanceToAskForFriendship)
            return;
        var stranger = strangers[realm.Chance.Next(strangers.Length)];
        asked.Add(stranger.Id);
        SocialAnswers.AskForFriendship(ruler, new CSRequestFriend { Userid = stranger.Id });
    }
}
