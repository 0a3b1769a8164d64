using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>Caches table rows and activities that the game server has sent. At the next start, the server only sends newer ones.</summary>
public static class ServerConfigData
{
    private static bool hasStarted;

    /// <summary>Whether the table rows saved on this computer have been loaded.</summary>
    public static bool IsGetData { get; private set; }

    private static string Folder => Path.Combine(Machine.DataFolder, "Resources");

    private static string ActivityFile => Path.Combine(Folder, "NewActData", "ActData");

    /// <summary>
    /// Starts to load the table rows that the game has saved on this computer. Loads only one file per frame, so that the game doesn't freeze.
    /// Further calls do nothing.
    /// </summary>
    public static void Initialize()
    {
        if (hasStarted)
            return;
        hasStarted = true;
        GameApp.StartCoroutine(GetALLServerData());
    }

    /// <summary>Adds rows from the server to the design table that they belong to.</summary>
    public static void AddConfigData(ConfigConfigItem item) => ServerRowKinds.Find(item.Cfgtype)?.Add(item);

    /// <summary>Saves table rows from the server in files. The game reads these files when it starts the next time.</summary>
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

    /// <summary>
    /// Reads the cached activities and passes them to <paramref name="onFinish"/>. Calls <paramref name="onError"/> if there are none.
    /// </summary>
    public static IEnumerator<Wait> ReadNewActivityData(Action<List<NewActivityCfgData>> onFinish, Action onError)
    {
        if (!IsGetData)
            yield return Wait.Until(static () => IsGetData);
        if (KeptFile.Read(ActivityFile, SavedActivities.Parse) is { } activities)
            onFinish(activities);
        else
            onError();
    }

    /// <summary>Saves the activities for the next start of the game. Does nothing if the list is empty.</summary>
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
