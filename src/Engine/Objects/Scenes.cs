namespace Hufu.Engine;

/// <summary>The loaded scenes. One of them is active: new nodes without a parent are added to it.</summary>
public static class Scenes
{
    private static readonly List<Scene> loaded = [];

    static Scenes()
    {
        Active = new Scene("");
        Active.GoLive();
        loaded.Add(Active);
        Survivors.GoLive();
    }

    public static Scene Active { get; private set; }

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Contains the nodes that stay when a new scene replaces all loaded scenes.</summary>
    internal static Scene Survivors { get; } = new("survivors");

    public static Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Returns the first component of this type in any scene, or null.</summary>
    public static T? FindComponent<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var scene in loaded.Prepend(Survivors))
        {
            foreach (var root in scene.Roots)
            {
                if (root.GetInChildren<T>(includeInactive) is { } found)
                    return found;
            }
        }

        return null;
    }

    /// <summary>
    /// Loads a scene and replaces the loaded ones, or adds it to them. If the scene doesn't exist, nothing changes and false is returned.
    /// </summary>
    public static bool Load(string name, bool additive = false)
    {
        var scene = new Scene(name);
        if (!IContent.Current.Fill(scene))
        {
            scene.Clear();
            Log.Error($"There is no scene '{name}'.");
            return false;
        }

        if (!additive)
        {
            foreach (var old in loaded)
                old.Clear();

            // Clear the active scene again, because new nodes may have been added to it while the other scenes were cleared.
            Active.Clear();
            loaded.Clear();
        }

        loaded.Add(scene);
        if (!additive)
            Active = scene;
        scene.GoLive();
        return true;
    }

    /// <summary>Loads a scene in the next frame. Tasks can wait for the returned request.</summary>
    public static SceneRequest LoadAsync(string name, bool additive = false) => new(() => Load(name, additive));

    public static bool Unload(string name)
    {
        if (Find(name) is not { } scene || scene == Active)
            return false;
        loaded.Remove(scene);
        scene.Clear();
        return true;
    }

    public static SceneRequest UnloadAsync(string name) => new(() => Unload(name));
}
