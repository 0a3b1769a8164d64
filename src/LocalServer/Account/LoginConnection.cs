using Google.Protobuf;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>Connection of a client to the login server.</summary>
internal sealed class LoginConnection(Realm realm, Servers servers, Peer peer) : Connection(realm, peer)
{
    public Servers Servers { get; } = servers;

    public LoginTicket? Ticket { get; set; }

    /// <summary>Name of the account that has signed in on this connection.</summary>
    public string? SignedIn { get; set; }

    public UserAccount Account => Realm.Accounts.Open(SignedIn ?? throw new Refusal(ErrorCode.PleaseLoginFirst));

    protected override IMessage? Answer(Frame request) =>
        AnswerTable<LoginConnection>.Knows(request.Type) ? AnswerTable<LoginConnection>.Answer(this, request) : throw new NoAnswerException();
}
