/*
 * Scans the assembly by reflection once and answers every search from that list; callers pick
 * methods by mark, then by parameter types.
 */
using System.Reflection;

namespace Hufu.LocalServer.Ground;

/// <summary>Finds the server's methods that have a certain attribute, for example <c>[Answers]</c>.</summary>
internal static class Marks
{
    /// <summary>
    /// Sorting by type name keeps handlers with equal `Order` in a stable sequence across types,
    /// because `OrderBy` in `Listeners` preserves ties.
    /// </summary>
    private static readonly MethodInfo[] marked =
    [
        .. typeof(Marks).Assembly.GetTypes()
            .Where(type => !type.IsGenericType)
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(method => method.IsDefined(typeof(MarkAttribute))),
    ];

    /// <summary>
    /// A method without a `TMark` yields nothing.
    /// </summary>
    public static IEnumerable<(TMark Mark, MethodInfo Method)> Of<TMark>() where TMark : MarkAttribute =>
        marked.SelectMany(method => method.GetCustomAttributes<TMark>().Select(mark => (mark, method)));

    /// <summary>
    /// Types must match exactly: a handler taking `object` isn't found for `NewDay`.
    /// </summary>
    public static bool Takes(this MethodInfo method, params Type[] types) =>
        method.GetParameters().Select(parameter => parameter.ParameterType).SequenceEqual(types);
}
