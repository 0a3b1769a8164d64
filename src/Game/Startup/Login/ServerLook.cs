using System.Globalization;
using Hufu.Game.Core;
using static Hufu.Game.Platform.LoginData;

namespace Hufu.Game.Startup;

/// <summary>Formats the state of a server for the player.</summary>
public static class ServerLook
{
    private static readonly string[] marks = ["", "[0be800]◆", "[ffa820]◆", "[ff1919]◆", "[ffffff]◆"];

    /// <summary>Returns a colored symbol and the name of the state, or an empty text if the state is normal.</summary>
    public static string State(ServerStatus status) => status == ServerStatus.Normal
        ? ""
        : $"{marks.ElementAtOrDefault((int)status)}[-] {Util._T(string.Create(CultureInfo.InvariantCulture, $"LOC_UI_LOGIN_SERVER_STATUS_{(int)status}"))}";

    /// <summary>Returns a text like "No. 7".</summary>
    public static string Number(ServerInfo server) => Util.Fill("LOC_UI_SERVER_LIST_ID", server.RealId);

    /// <summary>Returns a text that says when a closed server opens, or only that it is closed.</summary>
    public static string WhyClosed(ServerInfo server) =>
        server.IsAnnounced ? Util.Fill("LOC_UI_LOGIN_SERVER_ERROR_TIP_3", server.StartTime) : Util._T("LOC_UI_LOGIN_SERVER_ERROR_TIP_5");
}
