using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Lua;

namespace Hufu.Engine;

/// <summary>The public members of a class that scripts can use, by name.</summary>
internal sealed class HostType
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    private readonly ScriptBridge bridge;
    private readonly Dictionary<string, MemberInfo> members = [];
    private readonly Dictionary<string, LuaFunction> methods = [];

    public HostType(Type type, ScriptBridge bridge)
    {
        this.bridge = bridge;
        Type = type;
        foreach (var group in type.GetMembers(Public).Where(IsOffered).GroupBy(member => member.Name))
        {
            var member = group.First();
            if (member is MethodInfo)
                methods[group.Key] = bridge.ToFunction(group.Key, [.. group.OfType<MethodInfo>()]);
            else
                members[group.Key] = member;
        }
    }

    public Type Type { get; }

    public LuaValue Read(object? target, string name)
    {
        if (methods.TryGetValue(name, out var method) || TryAdd(name, out method))
            return method;
        return members.GetValueOrDefault(name) switch
        {
            PropertyInfo { CanRead: true } property => bridge.ToScript(property.GetValue(target)),
            FieldInfo field => bridge.ToScript(field.GetValue(target)),
            EventInfo happening => bridge.ToScript(new HostEvent(target, happening, bridge)),
            Type nested => bridge.Face(nested),
            _ => throw Unknown(name),
        };
    }

    public void Write(object? target, string name, LuaValue value)
    {
        switch (members.GetValueOrDefault(name))
        {
            case PropertyInfo { SetMethod.IsPublic: true } property:
                property.SetValue(target, bridge.ToHost(value, property.PropertyType));
                break;
            case FieldInfo { IsInitOnly: false, IsLiteral: false } field:
                field.SetValue(target, bridge.ToHost(value, field.FieldType));
                break;
            default:
                throw Unknown(name);
        }
    }

    public bool Has(string name) => members.ContainsKey(name) || methods.ContainsKey(name);

    /// <summary>
    /// Looks for an extension method with this name, and makes it available to scripts. Returns false if there is none. The constructor can't add
    /// these methods, because their assemblies might not be loaded yet.
    /// </summary>
    private bool TryAdd(string name, [NotNullWhen(true)] out LuaFunction? method)
    {
        method = null;
        if (members.ContainsKey(name) || AddedMethods.Of(Type, name).FindAll(static added => added.IsPublic && IsOffered(added)) is not { Count: > 0 } added)
            return false;
        methods[name] = method = bridge.ToFunction(name, [.. added]);
        return true;
    }

    /// <summary>
    /// Whether scripts may use a member. Members of <see cref="object"/> are excluded, because they would give access to the program's internals.
    /// </summary>
    private static bool IsOffered(MemberInfo member) => member switch
    {
        MethodInfo method => !method.IsSpecialName && !method.ContainsGenericParameters && method.GetBaseDefinition().DeclaringType != typeof(object),
        PropertyInfo property => property.GetIndexParameters().Length == 0 && !property.PropertyType.IsByRefLike && !property.PropertyType.IsByRef,
        ConstructorInfo => false,
        _ => true,
    };

    private MissingMemberException Unknown(string name) => new($"{Type.Name} has no '{name}' for this.");
}
