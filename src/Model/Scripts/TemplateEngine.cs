using Hufu.Engine;

namespace Hufu.Game.Scripts;

/// <summary>Fills in texts that hold expressions, like "deals ${300 + 30 * level}% damage". The script "template" knows how.</summary>
public static class TemplateEngine
{
    private static ScriptTable Module => field ??= (ScriptTable)LuaSystem.Env.Run("return require('template')", "chunk")!;

    /// <summary>Values that all templates see.</summary>
    public static ScriptTable Global => Module.Get<ScriptTable>("global")!;

    /// <summary>Room for the values of one text.</summary>
    public static ScriptTable CreateLocal() => LuaSystem.Env.NewTable();

    /// <summary>The finished text; an empty one, with an error in the log, when the template makes no sense.</summary>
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
