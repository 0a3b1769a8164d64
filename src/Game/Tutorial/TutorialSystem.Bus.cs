using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <content>
/// How pages and tutorial steps meet: pages announce moments by their own name and the name of the event, register objects that
/// a step may point at under their name and a key, and steps leave records for pages under a path.
/// </content>
public sealed partial class TutorialSystem
{
    private readonly List<DataRecord> objects = [];
    private readonly Dictionary<string, EventArgs> argsDic = [];

    public delegate void EventHandler(string type, string name, EventArgs args);

    public delegate void DataEventHandler(string type, string name, Node? now, Node? before);

    /// <summary>Told every event before <see cref="SendEvent(string?, string?, EventArgs?)"/> returns, in the order of subscription.</summary>
    public event EventHandler? OnEvent;

    /// <summary>Told whenever a page has registered an object.</summary>
    public event DataEventHandler? OnDataEvent;

    /// <param name="type">The page that sends it; empty for an event of the whole game.</param>
    /// <param name="name">What happened.</param>
    /// <param name="args">A record into which a step may write an answer.</param>
    public void SendEvent(string? type, string? name, EventArgs? args) => OnEvent?.Invoke(type ?? "", name ?? "", args ?? EventArgs.Empty);

    public void SendEvent(string? name, EventArgs? args = null) => SendEvent("", name, args);

    /// <summary>Registers an object of a page, in the place of an earlier one of the same name.</summary>
    public void SetData(string? type, string? name, Node? obj)
    {
        type ??= "";
        name ??= "";
        var index = FindData(type, name);
        var before = index < 0 ? null : objects[index].Data;
        var record = new DataRecord(type, name, obj == null ? null : new WeakReference<Node>(obj));
        if (index < 0)
            objects.Add(record);
        else
            objects[index] = record;
        OnDataEvent?.Invoke(type, name, obj, before);
    }

    /// <summary>An object that a page registered; null when it didn't, or when the object is gone.</summary>
    public Node? GetData(string? type, string? name)
    {
        var index = FindData(type ?? "", name ?? "");
        return index < 0 ? null : objects[index].Data.Alive();
    }

    /// <summary>The place of an object in the order of registration, -1 when there is none.</summary>
    public int FindData(string type, string name)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (objects[i].Name == name && objects[i].Type == type)
                return i;
        }

        return -1;
    }

    /// <summary>Forgets all objects of a page; the last ones take the places that become free.</summary>
    public void RemoveAllDataByType(string? type)
    {
        for (var i = 0; i < objects.Count;)
        {
            if (objects[i].Type != (type ?? ""))
            {
                i++;
                continue;
            }

            objects[i] = objects[^1];
            objects.RemoveAt(objects.Count - 1);
        }
    }

    /// <summary>Keeps a record under a path unless there is one already.</summary>
    public void SetArgs(string path, EventArgs args) => argsDic.TryAdd(path, args);

    /// <summary>The record of a path, the empty one when there is none.</summary>
    public EventArgs GetArgs(string path) => argsDic.GetValueOrDefault(path, EventArgs.Empty);

    public void RemoveArgs(string path) => argsDic.Remove(path);

    /// <summary>It doesn't keep what its page has left behind: with a single node, whole scenes would stay.</summary>
    private readonly record struct DataRecord(string Type, string Name, WeakReference<Node>? Link)
    {
        public Node? Data => Link != null && Link.TryGetTarget(out var node) ? node : null;
    }
}
