using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Hufu.LocalServer;

/// <summary>Makes the servers close, refuse requests or break connections on purpose, so that tests can check how the client reacts.</summary>
public sealed class Interference
{
    private readonly ConcurrentDictionary<MessageId, ErrorCode> refusals = [];
    private readonly ConcurrentDictionary<MessageId, bool> silences = [];

    /// <summary>
    /// Whether clients are told that all servers are closed for maintenance. Players then see the text in <see cref="Notification"/>.
    /// </summary>
    public bool IsMaintenance { get; set; }

    public string Notification { get; set; } = "";

    /// <summary>The servers are closed before this time.</summary>
    public DateTime OpensAt { get; set; } = new(2000, 1, 1);

    /// <summary>Clients with a lower build number send their players to the store to update.</summary>
    public int RequiredVersion { get; set; }

    /// <summary>Entries that are added to the configuration that clients download. They replace entries with the same key.</summary>
    public JsonObject Configuration { get; } = [];

    /// <summary>Breaks the connection after this many bytes of an archive have been sent.</summary>
    public long BreakDownloadsAfter { get; set; } = long.MaxValue;

    /// <summary>Ignores the Range header and sends the whole file, as some hosts do.</summary>
    public bool IgnoresRanges { get; set; }

    /// <summary>If true, computer players declare no wars.</summary>
    public bool KeepsPeace { get; set; }

    /// <summary>
    /// Whether every client may use developer commands, such as filling a city's stores. If false, the servers refuse these commands.
    /// </summary>
    public bool TakesDeveloperCommands { get; set; }

    /// <summary>Shows the developer tools on all clients and accepts their commands.</summary>
    public void OpenToDevelopers()
    {
        TakesDeveloperCommands = true;
        foreach (var tool in (ReadOnlySpan<string>)["EnableGm", "ShowFPS", "ShowExceptionPage"])
            Configuration[tool] = true;
    }

    /// <summary>Refuses all requests of this type with <paramref name="code"/> from now on. <see cref="ErrorCode.NoError"/> ends this.</summary>
    public void Refuse(MessageId request, ErrorCode code)
    {
        if (code == ErrorCode.NoError)
            refusals.TryRemove(request, out _);
        else
            refusals[request] = code;
    }

    /// <summary>Sets whether the servers leave requests of this type without a reply.</summary>
    public void Silence(MessageId request, bool isSilent = true) => silences[request] = isSilent;

    /// <summary>
    /// Lets a test answer requests in place of the servers. Returns the error code and the body of the reply, or null if the servers should answer.
    /// </summary>
    public Func<MessageId, (ErrorCode Error, byte[] Body)?>? Impostor { get; set; }

    internal ErrorCode Refusal(MessageId request) => refusals.GetValueOrDefault(request);

    internal bool IsSilent(MessageId request) => silences.GetValueOrDefault(request);
}
