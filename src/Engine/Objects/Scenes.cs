namespace Hufu.Engine;

/// <summary>The loaded scenes. One of them is active: nodes without a parent are made there.</summary>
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

    /// <summary>Home of the nodes that stay when another scene replaces the loaded ones.</summary>
    internal static Scene Survivors { get; } = new("survivors");

    public static Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>The first component of the type in all scenes, or null.</summary>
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

    /// <summary>Loads a scene beside the others, or in place of all of them. False, and nothing changed, when it does not exist.</summary>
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

            // Those that went after the active scene may have made new nodes in it.
            Active.Clear();
            loaded.Clear();
        }

        loaded.Add(scene);
        if (!additive)
            Active = scene;
        scene.GoLive();
        return true;
    }

    /// <summary>Loads a scene at the next frame; tasks can wait for it.</summary>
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
