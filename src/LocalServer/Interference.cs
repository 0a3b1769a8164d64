using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Hufu.LocalServer;

/// <summary>Makes the servers close, refuse and break on purpose, so that tests see what the client does then.</summary>
public sealed class Interference
{
    private readonly ConcurrentDictionary<MessageId, ErrorCode> refusals = [];
    private readonly ConcurrentDictionary<MessageId, bool> silences = [];

    /// <summary>Closes all servers; players read <see cref="Notification"/>.</summary>
    public bool IsMaintenance { get; set; }

    public string Notification { get; set; } = "";

    /// <summary>Until then the servers are not open yet.</summary>
    public DateTime OpensAt { get; set; } = new(2000, 1, 1);

    /// <summary>Clients below this build are sent to the store.</summary>
    public int RequiredVersion { get; set; }

    /// <summary>Further keys of the remote configuration.</summary>
    public JsonObject Configuration { get; } = [];

    /// <summary>Breaks the connection after so many bytes of an archive.</summary>
    public long BreakDownloadsAfter { get; set; } = long.MaxValue;

    /// <summary>Answers a request for the rest of a file with the whole file, as some hosts do.</summary>
    public bool IgnoresRanges { get; set; }

    /// <summary>Those whom the computer leads declare no wars.</summary>
    public bool KeepsPeace { get; set; }

    /// <summary>Any client may use the tools of developers, such as filling a city's stores. Otherwise they are refused.</summary>
    public bool TakesDeveloperCommands { get; set; }

    /// <summary>Shows clients the tools of developers, and does what these ask for.</summary>
    public void OpenToDevelopers()
    {
        TakesDeveloperCommands = true;
        foreach (var tool in (ReadOnlySpan<string>)["EnableGm", "ShowFPS", "ShowExceptionPage"])
            Configuration[tool] = true;
    }

    /// <summary>Refuses a kind of request from now on; with no error it is answered again.</summary>
    public void Refuse(MessageId request, ErrorCode code)
    {
        if (code == ErrorCode.NoError)
            refusals.TryRemove(request, out _);
        else
            refusals[request] = code;
    }

    /// <summary>Leaves a kind of request without any answer from now on.</summary>
    public void Silence(MessageId request, bool isSilent = true) => silences[request] = isSilent;

    /// <summary>Replies in the servers' place, with an error or a body. What it leaves alone they answer themselves.</summary>
    public Func<MessageId, (ErrorCode Error, byte[] Body)?>? Impostor { get; set; }

    internal ErrorCode Refusal(MessageId request) => refusals.GetValueOrDefault(request);

    internal bool IsSilent(MessageId request) => silences.GetValueOrDefault(request);
}
