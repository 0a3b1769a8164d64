/*
 * Takes a client from its key to the address of the game server. Sign leaves a ticket on the
 * connection, and LogIn checks the client's session against it, unless the client signs in
 * automatically or developer commands make the ticket unnecessary. LogIn then notes the account in
 * SignedIn and hands out a new session. The remaining steps work on the connection's account: list
 * servers and roles, create a role, and ask where to play it.
 */
using Hufu.LocalServer.Net;
using Loginproto;
using Onlineproto;
using Shareproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers all requests to the login server, from checking the account's key to the address of the game server.</summary>
internal static class LoginAnswers
{
    [Answers(MessageId.CSLoginSignReq)]
    public static SCPaySignAck Sign(LoginConnection client, CSPaySignReq request)
    {
        // The client gets only the ticket's secret. The ticket itself stays here, because LogIn
        // compares both account name and secret with it.
        client.Ticket = client.Realm.Accounts.Admit(LoginClaim.Read(request.SignStr) ?? throw new Refusal(ErrorCode.ErrorSession));
        return new SCPaySignAck { Sign = client.Ticket.Secret };
    }

    [Answers(MessageId.ReqThirdPartyLogin)]
    public static sc_session_login LogIn(LoginConnection client, cs_session_login request)
    {
        // Cleared first, so that a failed attempt doesn't leave the previous account signed in.
        client.SignedIn = null;
        var (account, session) = client.Realm.Accounts.LogIn(request.SourceNumber, request.Session, request.Platform, client.Ticket);
        client.SignedIn = account.Name;
        // AccountBook stores the digest of "AUTO|" plus this session, so the client must add that
        // prefix when it uses the session later.
        return new sc_session_login
        {
            AutoLoginSession = session,
            Version = Servers.Version,
            DiscardStatus = account.DiscardStatus,
            Bindings = { account.Bindings },
            SdkRetJson = "{}",
        };
    }

    /// <summary>
    /// Servers that aren't running are left out, but the player's roles on them are still listed.
    /// Permission is 0 where new roles are allowed, otherwise 1.
    /// </summary>
    [Answers(MessageId.ReqServerList)]
    public static sc_session_login ListServers(LoginConnection client) => new()
    {
        Servers = { client.Servers.All.Where(server => server.IsRunning).Select(server => new server_info_t { ServerId = server.Id, PlayId = 1, Permission = server.TakesNewRoles ? 0u : 1 }) },
        Users = { client.Account.Roles.Select(role => Show(role.Key, role.Value)) },
    };

    [Answers(MessageId.ReqCreateUser)]
    public static sc_create_role CreateRole(LoginConnection client, cs_create_role request)
    {
        var account = client.Account;
        var server = client.Servers.Find(request.ServerId);
        Refusal.Unless(server.TakesNewRoles, ErrorCode.WhiteLimit);
        // Roles are keyed by server id, so an account has at most one role per server.
        Refusal.Unless(!account.Roles.ContainsKey(server.Id), ErrorCode.UserIsExist);
        return new sc_create_role { Userid = account.CreateRole(server.Id).Id };
    }

    [Answers(MessageId.ReqOnlineInfo)]
    public static sc_get_online_info FindGameServer(LoginConnection client, cs_get_online_info request)
    {
        var server = client.Servers.Find(request.ServerId);
        Refusal.Unless(client.Account.Roles.ContainsKey(server.Id), ErrorCode.UserIsNotExist);
        // The loopback address only reaches a game server on the client's own machine. The port is
        // the same for each server; the role id sent on entering decides which role is played.
        return new sc_get_online_info { ServerIp = "127.0.0.1", ServerPort = (uint)client.Servers.GamePort };
    }

    /// <summary>Always refuses, because there is no older game whose accounts could be transferred.</summary>
    [Answers(MessageId.CSInheritAccount)]
    public static sc_inherit_account Inherit(LoginConnection client, cs_inherit_account request) => throw new Refusal(ErrorCode.InvalidGiftCode);

    private static server_user_t Show(uint serverId, Player role) => new()
    {
        Userid = role.Id,
        ServerId = serverId,
        OriginalServerId = serverId,
        Nick = role.Name,
        Sex = role.Record.Sex,
        LoginTime = role.Record.RegTime,
    };
}
