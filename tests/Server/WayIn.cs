using System.Text.Json;
using Hufu.LocalServer.Account;
using Loginproto;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Signs a client in and enters the game. The server then replies with the player's data.</summary>
internal static class WayIn
{
    public const uint Server = 7;

    /// <summary>
    /// Id of the login platform that the tests send when they sign in. The id must not be 0. With 0, a server that accepts developer commands expects
    /// the account's name instead of a login ticket, and would reject the ticket.
    /// </summary>
    public const uint Platform = 1;

    public static RawClient LogIn(string address, string account, out string session)
    {
        var login = new RawClient(address);
        session = "AUTO|" + SignIn(login, account).AutoLoginSession;
        return login;
    }

    /// <summary>Signs in with the account's name as its password.</summary>
    public static sc_session_login SignIn(RawClient login, string account)
    {
        var ticket = login.Ask<SCPaySignAck>(MessageId.CSLoginSignReq, Show(new LoginClaim(account, Key: account))).Sign;
        return login.Ask<sc_session_login>(MessageId.ReqThirdPartyLogin, new cs_session_login { Platform = Platform, SourceNumber = account, Session = ticket });
    }

    public static CSPaySignReq Show(LoginClaim claim) => new() { SignStr = JsonSerializer.Serialize(claim) };

    public static (RawClient Game, sc_enter_srv Snapshot) Enter(string address, string account)
    {
        using var login = LogIn(address, account, out var session);
        var role = login.Ask<sc_session_login>(MessageId.ReqServerList).Users.LastOrDefault(role => role.OriginalServerId == Server)?.Userid
            ?? login.Ask<sc_create_role>(MessageId.ReqCreateUser, new cs_create_role { ServerId = Server }).Userid;
        var online = login.Ask<sc_get_online_info>(MessageId.ReqOnlineInfo, new cs_get_online_info { ServerId = Server, OriginalServerId = Server });
        var game = new RawClient($"{online.ServerIp}:{online.ServerPort}");
        var entry = new cs_enter_srv { Userid = role, Session = session, SourceNumber = account, ServerId = Server };
        return (game, game.Ask<sc_enter_srv>(MessageId.ReqEnterGame, entry));
    }
}
