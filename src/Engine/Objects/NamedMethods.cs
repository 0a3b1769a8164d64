using System.Reflection;

namespace Hufu.Engine;

/// <summary>
/// Finds a component's methods by name. Layouts and animation clips contain these names. Only methods of the game's own classes can be found, not
/// those of the engine.
/// </summary>
internal static class NamedMethods
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Methods that <see cref="Call"/> has searched for but not found. Without this set, an animation clip that repeats would start the same search
    /// again and again.
    /// </summary>
    private static readonly HashSet<(Type Owner, string Name)> missing = [];

    /// <summary>Returns the component's method with this name and signature, or null. Also searches base classes.</summary>
    public static T? Find<T>(Component owner, string name)
        where T : Delegate
    {
        var inputs = typeof(T).GetMethod("Invoke")!.GetParameters().Select(static input => input.ParameterType).ToArray();
        for (var type = owner.GetType(); type != null && type.Assembly != typeof(Component).Assembly; type = type.BaseType)
        {
            if (type.GetMethod(name, Own, inputs) is { } method && method.ReturnType == typeof(void))
                return method.CreateDelegate<T>(owner);
        }

        return null;
    }

    /// <summary>
    /// Calls the method with this name on a component of the node. If no component has such a method, searches the node's ancestors, the nearest
    /// first.
    /// </summary>
    public static void Call(Node node, string name)
    {
        for (var place = node; place != null; place = place.Parent)
        {
            for (var i = 0; i < place.Components.Count; i++)
            {
                var key = (place.Components[i].GetType(), name);
                if (missing.Contains(key) || Find<Action>(place.Components[i], name) is not { } method)
                {
                    missing.Add(key);
                    continue;
                }

                Guard.Run(method);
                return;
            }
        }
    }
}
