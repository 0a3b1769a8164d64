using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <content>Connects pages with tutorial steps. Pages send events and register objects that a step can point at. Both are identified by the page's
/// name and a key.</content>
public sealed partial class TutorialSystem
{
    private readonly List<DataRecord> objects = [];
    private readonly Dictionary<string, EventArgs> argsDic = [];

    public delegate void EventHandler(string type, string name, EventArgs args);

    public delegate void DataEventHandler(string type, string name, Node? now, Node? before);

    /// <summary>
    /// Raised by each call of <see cref="SendEvent(string?, string?, EventArgs?)"/>. Handlers can write an answer into the event's arguments.
    /// </summary>
    public event EventHandler? OnEvent;

    /// <summary>Raised when a page has registered one of its objects, so that the tutorial can find it.</summary>
    public event DataEventHandler? OnDataEvent;

    /// <param name="type">The page that sends the event, or an empty text if it concerns the whole game.</param>
    /// <param name="name">The name of the event.</param>
    /// <param name="args">Arguments into which a step can write an answer.</param>
    public void SendEvent(string? type, string? name, EventArgs? args) => OnEvent?.Invoke(type ?? "", name ?? "", args ?? EventArgs.Empty);

    public void SendEvent(string? name, EventArgs? args = null) => SendEvent("", name, args);

    /// <summary>
    /// Registers an object of a page, so that the steps of the tutorial can point at it. If the page has already registered an object with this name,
    /// the new object replaces it.
    /// </summary>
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

    /// <summary>Returns an object that a page has registered. Null if there is none or the object was destroyed.</summary>
    public Node? GetData(string? type, string? name)
    {
        var index = FindData(type ?? "", name ?? "");
        return index < 0 ? null : objects[index].Data.Alive();
    }

    /// <summary>
    /// Returns the index of an object in the list of registered objects. Returns -1 if the page hasn't registered an object with this name.
    /// </summary>
    public int FindData(string type, string name)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (objects[i].Name == name && objects[i].Type == type)
                return i;
        }

        return -1;
    }

    /// <summary>Removes all objects that a page has registered.</summary>
    /// <param name="type">The page's name.</param>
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

    /// <summary>Stores arguments that <see cref="GetArgs"/> returns later. To replace them, call <see cref="RemoveArgs"/> first.</summary>
    public void SetArgs(string path, EventArgs args) => argsDic.TryAdd(path, args);

    /// <summary>
    /// Returns the arguments that <see cref="SetArgs"/> has stored under this path. Returns <see cref="EventArgs.Empty"/> if there are none.
    /// </summary>
    public EventArgs GetArgs(string path) => argsDic.GetValueOrDefault(path, EventArgs.Empty);

    public void RemoveArgs(string path) => argsDic.Remove(path);

    /// <summary>
    /// An object of a page that the tutorial can point at. The weak reference doesn't keep the object in memory after the page was closed.
    /// </summary>
    private readonly record struct DataRecord(string Type, string Name, WeakReference<Node>? Link)
    {
        public Node? Data => Link != null && Link.TryGetTarget(out var node) ? node : null;
    }
}
