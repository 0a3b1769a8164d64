/*
 * Maps simple class names to component types, starting with this assembly's own. Other assemblies
 * must be registered before Find can return their classes.
 */
using System.Reflection;

namespace Hufu.Engine;

/// <summary>The component classes that can be used in layout files.</summary>
public static class ComponentTypes
{
    private static readonly Dictionary<string, Type> byName = [];

    static ComponentTypes() => Register(typeof(ComponentTypes).Assembly);

    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type is { IsAbstract: true } or { IsGenericTypeDefinition: true } || !type.IsSubclassOf(typeof(Component)))
                continue;
            // The namespace isn't part of the key, so equal names clash. Registering an assembly
            // twice is harmless.
            if (!byName.TryAdd(type.Name, type) && byName[type.Name] != type)
                throw new InvalidOperationException($"Layouts can't tell {type.FullName} from {byName[type.Name].FullName}.");
        }
    }

    public static Type? Find(string name) => byName.GetValueOrDefault(name);
}
