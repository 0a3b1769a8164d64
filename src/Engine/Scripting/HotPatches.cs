using System.Reflection;
using HarmonyLib;

namespace Hufu.Engine;

/// <summary>
/// Puts functions of scripts in the place of methods of the program, so that a fault can be mended with the content alone. When the
/// function fails, the method does its own work. The patching library is loaded by the first such function, never before.
/// </summary>
/// <remarks>
/// A patch doesn't reach the callers into which the compiler has copied a method, as it does with small ones that are called often. Those that the
/// content is known to patch are marked with <see cref="System.Runtime.CompilerServices.MethodImplOptions.NoInlining"/>.
/// </remarks>
public static class HotPatches
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<MethodBase, ScriptFunction> functions = [];

    /// <summary>Off: all methods do their own work again.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>
    /// The function is given what the method is, behind the object if it belongs to one, and answers for it. Null gives the method back.
    /// </summary>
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

    /// <summary>False when the method itself needn't run any more.</summary>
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
