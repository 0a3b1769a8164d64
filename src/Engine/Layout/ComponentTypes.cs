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
            if (type is { IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component)))
                byName[type.Name] = type;
        }
    }

    public static Type? Find(string name) => byName.GetValueOrDefault(name);
}
