using Hufu.LocalServer.Voice;

namespace Hufu.LocalServer;

/// <summary>Options for starting the local servers.</summary>
public sealed record LocalWorldOptions
{
    /// <summary>Name of the realm's file in the player's data folder.</summary>
    public const string RealmFileName = "realm.db";

    /// <summary>
    /// Path of the design tables, which contain the game's data, such as heroes and prices. This is either the folder "content/tables" or the built
    /// file "data.bundle".
    /// </summary>
    public required string Tables { get; init; }

    /// <summary>File that stores the realm; created if it doesn't exist. If null, the realm is kept in memory only.</summary>
    public string? RealmFile { get; init; }

    /// <summary>Called for each problem with the realm's file that the player must know about. The call can come from any thread.</summary>
    public Action<RealmTrouble>? Trouble { get; init; }

    /// <summary>
    /// Port of the web server; 0 for any free port. Clients only need to know this port, because the web server tells them the others.
    /// </summary>
    public int WebPort { get; init; }

    public TimeProvider Time { get; init; } = new MachineTime();

    /// <summary>Seed for random numbers. The same seed gives the same world.</summary>
    public int Seed { get; init; } = 1;

    public Language Language { get; init; }

    /// <summary>
    /// Folders with the versions of the game's content, from the oldest to the newest. Clients can download an update from each version to the next.
    /// </summary>
    public IReadOnlyList<string> ContentVersions { get; init; } = [];

    /// <summary>
    /// Whether the server also offers a full package of the content. Clients that were installed without content need this package. It contains the
    /// oldest version of the content. Clients then download the updates to the newest version.
    /// </summary>
    public bool OffersFullPackage { get; init; }

    /// <summary>Secret with which clients and servers sign log uploads.</summary>
    public string LogUploadSecret { get; init; } = "";

    /// <summary>Shows the developer tools on all clients and accepts their commands.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Settings that clients need to send and play voice messages.</summary>
    public VoiceApp VoiceApp { get; init; } = new();

    /// <summary>Settings that clients need to talk in voice rooms.</summary>
    public VoiceApp VoiceRoomApp { get; init; } = new();

    /// <summary>Receives the servers' log messages.</summary>
    public Action<string>? Log { get; init; }
}
