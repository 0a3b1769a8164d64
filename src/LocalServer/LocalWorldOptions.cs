using Hufu.LocalServer.Voice;

namespace Hufu.LocalServer;

/// <summary>How the local servers are started.</summary>
public sealed record LocalWorldOptions
{
    /// <summary>What the realm's file is called in the player's data folder.</summary>
    public const string RealmFileName = "realm.db";

    /// <summary>The design tables: the folder that holds the variants, or a built bundle "data".</summary>
    public required string Tables { get; init; }

    /// <summary>The file that the realm lives in; it is made if it isn't there. Without one the realm is forgotten at the end.</summary>
    public string? RealmFile { get; init; }

    /// <summary>Receives, on any thread, what the player must be told about that file.</summary>
    public Action<RealmTrouble>? Trouble { get; init; }

    /// <summary>The one port that clients must know; 0 takes any free one. The others are always free ones.</summary>
    public int WebPort { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The same seed gives the same world.</summary>
    public int Seed { get; init; } = 1;

    public Language Language { get; init; }

    /// <summary>Folders of built content, oldest first: each is offered as an update of the one before it.</summary>
    public IReadOnlyList<string> ContentVersions { get; init; } = [];

    /// <summary>Offers the oldest version whole as well, for programs that came without content.</summary>
    public bool OffersFullPackage { get; init; }

    /// <summary>The text that clients and servers sign log uploads with.</summary>
    public string LogUploadSecret { get; init; } = "";

    /// <summary>Clients are shown the developers' tools, and what these ask for is done.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>What clients must know to send and hear spoken messages.</summary>
    public VoiceApp VoiceApp { get; init; } = new();

    /// <summary>The same for those who talk in voice rooms.</summary>
    public VoiceApp VoiceRoomApp { get; init; } = new();

    /// <summary>Receives what the servers have to say.</summary>
    public Action<string>? Log { get; init; }
}
