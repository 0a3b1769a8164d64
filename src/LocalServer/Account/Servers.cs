using Hufu.LocalServer.Net;

namespace Hufu.LocalServer.Account;

/// <summary>The game servers that players choose from. They all share one world. An account can have one character on each server.</summary>
internal sealed class Servers(Language language)
{
    public IReadOnlyList<GameServer> All { get; } =
    [
        new(7, language == Language.Chinese ? "赤壁" : "Red Cliffs") { IsRecommended = true },
        new(6, language == Language.Chinese ? "桃园" : "Peach Garden"),
        new(5, language == Language.Chinese ? "虎牢关" : "Tiger Pass"),
        new(4, language == Language.Chinese ? "白帝城" : "White Emperor"),
    ];

    public static string Version => "1.0.0";

    public int GamePort { get; set; }

    /// <summary>Returns the running server with the given id. Throws a <see cref="Refusal"/> if there is none.</summary>
    public GameServer Find(uint id) =>
        All.FirstOrDefault(server => server.Id == id && server.IsRunning) ?? throw new Refusal(ErrorCode.ServerIdIllegal);
}
