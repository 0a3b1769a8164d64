using System.Reflection;

namespace Hufu.Engine;

/// <summary>Finds methods that were added to a class with an "extension" block. Scripts can use them like the class's own methods.</summary>
internal static class AddedMethods
{
    /// <summary>
    /// Name of a hidden method that the compiler creates for each extension block. The method's only parameter has the type that the block extends.
    /// </summary>
    private const string Marker = "<Extension>$";

    private const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Returns the methods with this name that extension blocks add to the type. The returned methods are all static. If a method works on an object,
    /// this object is its first argument.
    /// </summary>
    public static List<MethodInfo> Of(Type type, string name) =>
    [
        .. from part in AppDomain.CurrentDomain.GetAssemblies()
           where part == type.Assembly || part.GetReferencedAssemblies().Any(known => known.Name == type.Assembly.GetName().Name)
           from holder in part.GetTypes()
           where holder is { IsAbstract: true, IsSealed: true, IsNested: false }
           from method in holder.GetMember(name, MemberTypes.Method, Any).Cast<MethodInfo>()
           where holder.GetNestedTypes(Any).Any(block => IsFor(type, block) && Declares(block, method, type))
           select method,
    ];

    private static bool IsFor(Type type, Type block) => block.GetNestedTypes(Any)
        .Any(marker => marker.GetMethod(Marker, Any)?.GetParameters() is [var receiver] && receiver.ParameterType == type);

    private static bool Declares(Type block, MethodInfo method, Type type) =>
        block.GetMember(method.Name, MemberTypes.Method, Any).Cast<MethodInfo>().Any(declared =>
            TypesOf(method).SequenceEqual(declared.IsStatic ? TypesOf(declared) : TypesOf(declared).Prepend(type)));

    private static IEnumerable<Type> TypesOf(MethodInfo method) => method.GetParameters().Select(static parameter => parameter.ParameterType);
}
