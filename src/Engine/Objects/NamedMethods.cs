using System.Reflection;

namespace Hufu.Engine;

/// <summary>Finds methods of components by the names that layouts and clips give them. The engine's own are not for them.</summary>
internal static class NamedMethods
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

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
            foreach (var component in place.Components)
            {
                if (Find<Action>(component, name) is not { } method)
                    continue;
                Guard.Run(method);
                return;
            }
        }
    }
}
