using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>
/// Keeps the rows that the game server pushes with its timed activities, and the list of those activities, over a
/// restart, so that the client can tell the server which versions it holds.
/// </summary>
public static class ServerConfigData
{
    private static bool hasStarted;

    /// <summary>True once the rows of earlier runs have been read.</summary>
    public static bool IsGetData { get; private set; }

    private static string Folder => Path.Combine(Machine.DataFolder, "Resources");

    private static string ActivityFile => Path.Combine(Folder, "NewActData", "ActData");

    /// <summary>Reads the rows of earlier runs, one kind a frame; only the first call in a process does anything.</summary>
    public static void Initialize()
    {
        if (hasStarted)
            return;
        hasStarted = true;
        GameApp.StartCoroutine(GetALLServerData());
    }

    /// <summary>Makes the rows of a pushed item visible to the finders.</summary>
    public static void AddConfigData(ConfigConfigItem item) => ServerRowKinds.Find(item.Cfgtype)?.Add(item);

    /// <summary>Keeps the texts of pushed items for the next start.</summary>
    public static void ReadDataAndWrite(IEnumerable<ConfigConfigItem> items)
    {
        foreach (var group in items.GroupBy(item => item.Cfgtype))
        {
            if (ServerRowKinds.Find(group.Key) is not { } kind)
                continue;
            foreach (var item in group)
                kind.Keep(item);
            KeptFile.Write(FileOf(kind), kind.ToItem().ToByteArray());
        }
    }

    /// <summary>Hands over the activities that the last run knew, or calls <paramref name="onError"/> when there are none.</summary>
    public static IEnumerator<Wait> ReadNewActivityData(Action<List<NewActivityCfgData>> onFinish, Action onError)
    {
        if (!IsGetData)
            yield return Wait.Until(static () => IsGetData);
        if (KeptFile.Read(ActivityFile, SavedActivities.Parse) is { } activities)
            onFinish(activities);
        else
            onError();
    }

    /// <summary>Keeps the activities for the next world entry; an empty list leaves those of the last time.</summary>
    public static void SaveNewActivityData(IReadOnlyCollection<NewActivityCfgData> activities)
    {
        if (activities.Count > 0)
            KeptFile.Write(ActivityFile, SavedActivities.ToBytes(activities));
    }

    private static IEnumerator<Wait> GetALLServerData()
    {
        foreach (var kind in ServerRowKinds.All)
        {
            if (KeptFile.Read(FileOf(kind), ConfigConfigItem.Parser.ParseFrom) is { } item)
                kind.Load(item);
            yield return Wait.Frame;
        }
        IsGetData = true;
    }

    private static string FileOf(ServerRowKind kind) => Path.Combine(Folder, kind.Type.ToString(), kind.Type.ToString());
}
