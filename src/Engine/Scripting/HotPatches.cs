using System.Reflection;
using HarmonyLib;

namespace Hufu.Engine;

/// <summary>
/// Replaces methods of the program with script functions, so that bugs can be fixed by a content update alone. If the function throws, the original
/// method runs.
/// </summary>
/// <remarks>A patch has no effect where the compiler has inlined the method. To prevent this, mark the method with <see
/// cref="System.Runtime.CompilerServices.MethodImplOptions.NoInlining"/>.</remarks>
public static class HotPatches
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<MethodBase, ScriptFunction> functions = [];

    /// <summary>Whether patches are used. If not, all original methods run again.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Replaces a method and all its overloads with a script function.</summary>
    /// <param name="function">Called with the object and the arguments of the method. If the method is static, called with the arguments only. Null
    /// restores the original methods.</param>
    public static void Set(Type type, string method, ScriptFunction? function)
    {
        var targets = type.GetMethods(Own).Where(target => target.Name == method).Concat(AddedMethods.Of(type, method))
            .Where(static target => !target.IsAbstract && !target.ContainsGenericParameters).ToList();
        if (targets.Count == 0)
            throw new MissingMethodException(type.Name, method);
        foreach (var target in targets)
        {
            var isPatched = functions.ContainsKey(target);
            if (function == null)
                functions.Remove(target);
            else
                functions[target] = function;
            if (!isPatched && function != null)
                new Harmony("hufu").Patch(target, new HarmonyMethod(typeof(HotPatches), target.ReturnType == typeof(void) ? nameof(Act) : nameof(Answer)));
        }
    }

    private static bool Act(MethodBase __originalMethod, object? __instance, object?[] __args)
    {
        object? nothing = null;
        return Answer(__originalMethod, __instance, __args, ref nothing);
    }

    /// <summary>
    /// Runs the script function that replaces a patched method. Returns whether the original method must run after all, because patches are turned
    /// off, the method has no script function anymore, or the script function has thrown an exception.
    /// </summary>
    private static bool Answer(MethodBase __originalMethod, object? __instance, object?[] __args, ref object? __result)
    {
        if (!Enabled || !functions.TryGetValue(__originalMethod, out var function))
            return true;
        try
        {
            var type = ((MethodInfo)__originalMethod).ReturnType;
            object?[] given = __instance == null ? __args : [__instance, .. __args];
            __result = function.CallFor(type == typeof(void) ? typeof(object) : type, given);
            return false;
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            return true;
        }
    }
}
