using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>What a computer ruler owes to those who have written to him or want to be his friends. He takes a moment to think.</summary>
internal sealed class Correspondence : RulerPart
{
    private const int ShortestThought = 3;
    private const int LongestThought = 9;

    /// <summary>By their ids, until when.</summary>
    private readonly Dictionary<uint, uint> letters = [];

    private readonly Dictionary<uint, uint> requests = [];

    /// <summary>Those whom he has asked to be friends. Who declines is not asked again.</summary>
    public HashSet<uint> Asked { get; } = [];

    public override uint Due => Earliest(letters.Values.Concat(requests.Values));

    public override void Advance()
    {
        foreach (var writer in TakeDue(letters))
            Realm.Afterwards(() => Chatter.Say(Player, Chatter.Topic.Answer, ChatAnswers.Channel.Private, writer));
        foreach (var ruler in TakeDue(requests))
            Realm.Afterwards(() => SocialAnswers.Add(Player, new ReqAddFriend { UserId = ruler }));
    }

    public void Answer(Player writer) => letters[writer.Id] = Soon();

    public void Befriend(Player ruler) => requests[ruler.Id] = Soon();

    private uint Soon() => Realm.Now + (uint)Realm.Chance.Next(ShortestThought, LongestThought);

    private uint[] TakeDue(Dictionary<uint, uint> waiting)
    {
        var due = waiting.Where(entry => entry.Value <= Realm.Now).Select(entry => entry.Key).ToArray();
        foreach (var id in due)
            waiting.Remove(id);
        return due;
    }
}
