using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>
/// The messages and friend requests that a computer player hasn't answered yet. Computer players answer after a few seconds, as a person would. If
/// they are offline at that time, they answer when they are online again.
/// </summary>
internal sealed class Correspondence : RulerPart
{
    private const int ShortestThought = 6;
    private const int LongestThought = 25;

    /// <summary>
    /// Marks a postponed answer: the computer player was offline when the answer was due. This value is stored instead of the answer's time. When the
    /// computer player is online again, the answer gets a new time.
    /// </summary>
    private const uint WhenHeIsBack = uint.MaxValue;

    /// <summary>Time at which the computer player will answer a message. The key is the id of the player who sent the message.</summary>
    private readonly Dictionary<uint, uint> letters = [];

    private readonly Dictionary<uint, uint> requests = [];

    /// <summary>Latest message from each sender, by the sender's id.</summary>
    private readonly Dictionary<uint, string> texts = [];

    /// <summary>Ids of the players to whom this computer player has sent a friend request. None of them gets a second one.</summary>
    public HashSet<uint> Asked { get; } = [];

    public override uint Due => Earliest(letters.Values.Concat(requests.Values));

    public override void Advance()
    {
        foreach (var id in TakeDue(letters))
        {
            texts.Remove(id, out var text);
            Realm.Afterwards(() => Chatter.Answer(Player, Realm.Rulers.Handle(id), text ?? ""));
        }

        foreach (var ruler in TakeDue(requests))
            Realm.Afterwards(() => SocialAnswers.Add(Player, new ReqAddFriend { UserId = ruler }));
    }

    public void Answer(Player writer, string text)
    {
        letters[writer.Id] = Soon();
        texts[writer.Id] = text;
    }

    public void Befriend(Player ruler) => requests[ruler.Id] = Soon();

    [Hears]
    private static void Return(Player ruler, ComputerTurn turn)
    {
        // Wait until the end of the computer player's turn. During the turn, the computer player may go online or offline, and only online players
        // answer messages.
        ruler.Realm.Afterwards(() => ruler.Get<Correspondence>().SchedulePostponedAnswers());
    }

    private void SchedulePostponedAnswers()
    {
        if (!Player.Get<Presence>().IsHere)
            return;
        foreach (var waiting in new[] { letters, requests })
        {
            foreach (var id in waiting.Where(static entry => entry.Value == WhenHeIsBack).Select(static entry => entry.Key).ToArray())
                waiting[id] = Soon();
        }
    }

    private uint Soon() => Realm.Now + (uint)Realm.Chance.Next(ShortestThought, LongestThought);

    private uint[] TakeDue(Dictionary<uint, uint> waiting)
    {
        var due = waiting.Where(entry => entry.Value <= Realm.Now).Select(entry => entry.Key).ToArray();
        var isHere = Player.Get<Presence>().IsHere;
        foreach (var id in due)
        {
            if (isHere)
                waiting.Remove(id);
            else
                waiting[id] = WhenHeIsBack;
        }

        return isHere ? due : [];
    }
}
