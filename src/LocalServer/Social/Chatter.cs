using System.Globalization;
using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Lets computer players talk in the chat channels, answer messages from friends and send friend requests.</summary>
internal static class Chatter
{
    private const double ChanceToTalk = 0.6;
    private const double ChanceToAskForFriendship = 0.1;

    public static void Answer(Player ruler, Player writer, string letter) => Say(ruler, Replies.To(letter), ChatAnswers.Channel.Private, writer.Id, writer);

    /// <summary>
    /// Lets a computer player say something in the chat, in their own style. In public, they say nothing if all suitable lines were used recently.
    /// </summary>
    /// <param name="ruler">The computer player.</param>
    /// <param name="topics">The topics to choose from.</param>
    /// <param name="channel">The chat channel.</param>
    /// <param name="audience">Id of the country, guild or player that receives the line; 0 if everybody receives it.</param>
    /// <param name="listener">The receiver of a private message; null in public.</param>
    private static void Say(Player ruler, Topic[] topics, ChatAnswers.Channel channel, ulong audience = 0, Player? listener = null)
    {
        var realm = ruler.Realm;
        var lines = LinesOf((Temper)(ruler.Id % (uint)Enum.GetValues<Temper>().Length));
        if (lines.Count == 0)
            lines = LinesOf(Temper.Dry);
        var repertoire = realm.Get<Repertoire>($"{channel}-{audience}");
        if (listener == null && repertoire.IsWornOut(lines.Keys))
            return;
        var line = repertoire.Next(lines.Keys);
        var text = string.Format(CultureInfo.InvariantCulture, realm.Text(line), lines[line]);
        ChatAnswers.Say(ruler, new ReqChat { ChatType = (uint)channel, ToUserId = listener?.Id ?? 0, Msg = text, Length = text.Length });

        Dictionary<string, string[]> LinesOf(Temper temper)
        {
            var fitting = new Dictionary<string, string[]>();
            foreach (var topic in topics)
            {
                if (topic.Facts(ruler) is not { } facts)
                    continue;
                foreach (var key in topic.Lines(realm, temper))
                    fitting.Add(key, listener == null ? facts : [listener.Name, .. facts]);
            }

            return fitting;
        }
    }

    [Hears]
    private static void Talk(Player ruler, ComputerTurn turn)
    {
        var chance = ruler.Realm.Chance;
        if (!ruler.Get<Presence>().IsHere || chance.NextDouble() >= ChanceToTalk)
            return;
        switch (chance.Next(ruler.Record.GuildId == 0 ? 2 : 3))
        {
            case 0:
                Say(ruler, Topics.OfWorld, ChatAnswers.Channel.World);
                break;
            case 1:
                Say(ruler, Topics.OfCountry, ChatAnswers.Channel.Force, ruler.Record.Force);
                break;
            default:
                Say(ruler, Topics.OfGuild, ChatAnswers.Channel.Guild, ruler.Record.GuildId);
                break;
        }
    }

    /// <summary>
    /// Sometimes lets a computer player send a friend request to an online player of the same country. Only players without unanswered friend
    /// requests are chosen.
    /// </summary>
    [Hears]
    private static void MakeFriends(Player ruler, ComputerTurn turn)
    {
        var realm = ruler.Realm;
        var asked = ruler.Get<Correspondence>().Asked;
        var strangers = realm.Rulers.Present.Where(player => player.Record.Force == ruler.Record.Force && !asked.Contains(player.Id)
            && player.Get<Acquaintances>() is { Requests.Count: 0 } known && !known.Friends.Contains(ruler.Id)).ToArray();
        if (strangers.Length == 0 || !ruler.Get<Presence>().IsHere || realm.Chance.NextDouble() >= ChanceToAskForFriendship)
            return;
        var stranger = strangers[realm.Chance.Next(strangers.Length)];
        asked.Add(stranger.Id);
        SocialAnswers.AskForFriendship(ruler, new CSRequestFriend { Userid = stranger.Id });
    }
}
