using System.Reflection;

namespace Hufu.Engine;

/// <summary>Finds methods of components by the names that layouts and clips give them. The engine's own are not for them.</summary>
internal static class NamedMethods
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Most texts of clips name no method, and looping clips call them again and again.</summary>
    private static readonly HashSet<(Type Owner, string Name)> missing = [];

    /// <summary>The component's method of that name and form, its base classes' included; null when there is none.</summary>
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

    /// <summary>Calls the method on the node or the nearest one above it that has it.</summary>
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
