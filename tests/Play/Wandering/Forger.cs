using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;

namespace Hufu.Play.Tests;

/// <summary>
/// Listens to the game's own requests, and asks the servers the same with something changed: a number at its limit, an id of something else,
/// a thing named twice. Each forgery is taken back, so the game never hears of it; what it would have done is looked at before.
/// </summary>
internal sealed class Forger : IDisposable
{
    private const int CopiesOfEach = 2;

    private readonly LocalWorld world;
    private readonly HostileBodies bodies;
    private readonly List<NetMessage> heard = [];

    public Forger(LocalWorld world, Random chance)
    {
        this.world = world;
        bodies = new HostileBodies(chance);
        NetManager.Instance.Sending += Hear;
        NetManager.Instance.Arrived += Learn;
    }

    public void Dispose()
    {
        NetManager.Instance.Sending -= Hear;
        NetManager.Instance.Arrived -= Learn;
    }

    /// <summary>Forges what was heard since the last time; tells what is wrong with the answers.</summary>
    public IEnumerable<string> Try()
    {
        var requests = heard.ToArray();
        heard.Clear();
        foreach (var request in requests)
        {
            for (var copy = 0; copy < CopiesOfEach; copy++)
            {
                var forged = bodies.Twist(request.Data!);
                if (Ask(request.Type, forged) is { } fault)
                    yield return $"{request.Type} with {forged} in place of {request.Data}: {fault}";
            }
        }
    }

    private void Hear(NetMessage request)
    {
        if (request.Data != null && AnswerTable<Player>.Knows(request.Type))
            heard.Add(request);
    }

    private void Learn(NetMessage reply)
    {
        if (reply.Data != null)
            bodies.Learn(reply.Data);
    }

    /// <summary>What is wrong with an answer.</summary>
    private string? Ask(MessageId type, IMessage body)
    {
        string? fault = null;
        try
        {
            world.Arrange(realm =>
            {
                if (realm.Rulers.Present.FirstOrDefault() is not { } player)
                    return;
                AnswerTable<Player>.Answer(player, new Frame(type, 0, body.ToByteArray()));
                fault = Belongings.Of(player).Impossible;
                throw new TakenBack();
            });
        }
        catch (Exception refusal) when (refusal is TakenBack or Refusal)
        {
            // Nothing has happened.
        }
        catch (Exception failure)
        {
            fault = failure.ToString();
        }

        return fault;
    }

    private sealed class TakenBack : Exception;
}
