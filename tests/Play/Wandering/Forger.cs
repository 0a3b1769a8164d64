using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;

namespace Hufu.Play.Tests;

/// <summary>
/// Tests the servers with forged requests. Each forged request is a copy of a request that the game has sent, but with wrong values, for example the
/// id of another object. The effects of forged requests are undone immediately, so that they don't disturb the game.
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

    /// <summary>Repeats the requests that the game has sent since the last call of this method, but with changed values.</summary>
    /// <returns>Descriptions of the errors that the changed requests caused.</returns>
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

    /// <summary>Lets the server handle a request of the player, and then undoes everything that the request has changed.</summary>
    /// <returns>A description of the error that the request has caused. Null if there was no error.</returns>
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

                // This exception makes the servers undo the request's effects.
                throw new TakenBack();
            });
        }
        catch (Exception expected) when (expected is TakenBack or Refusal)
        {
        }
        catch (Exception failure)
        {
            fault = failure.ToString();
        }

        return fault;
    }

    private sealed class TakenBack : Exception;
}
