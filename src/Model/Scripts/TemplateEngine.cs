using Hufu.Engine;

namespace Hufu.Game.Scripts;

/// <summary>Fills in the expressions in a text, like "deals ${300 + 30 * level}% damage". The Lua module "template" evaluates them.</summary>
public static class TemplateEngine
{
    private static ScriptTable Module => field ??= (ScriptTable)LuaSystem.Env.Run("return require('template')", "chunk")!;

    /// <summary>Values that are available in all templates.</summary>
    public static ScriptTable Global => Module.Get<ScriptTable>("global")!;

    /// <summary>Creates an empty table of values to pass to <see cref="Render"/>.</summary>
    public static ScriptTable CreateLocal() => LuaSystem.Env.NewTable();

    /// <summary>Returns the text with its expressions filled in. If the template is invalid, logs an error and returns an empty text.</summary>
    public static string Render(string template, ScriptTable values)
    {
        try
        {
            return Module.Get<ScriptFunction>("compile")!.Call<ScriptFunction>(template)?.Call<string>(values) ?? "";
        }
        catch (ScriptException fault)
        {
            Log.Error($"The template '{template}' can't be filled in: {fault.Message}");
            return "";
        }
    }
}
