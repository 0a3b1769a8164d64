/*
 * Asks the loaders in turn for a module's source and keeps the one found, so that a load right
 * after a successful check doesn't call them again.
 */
using Lua;

namespace Hufu.Engine;

/// <summary>Loads the modules that scripts require.</summary>
internal sealed class ScriptModules : ILuaModuleLoader
{
    /// <summary>
    /// Belongs to the name last passed to Exists; LoadAsync takes it without comparing names.
    /// </summary>
    private ScriptSource? found;

    public List<Func<string, ScriptSource?>> Loaders { get; } = [];

    public bool Exists(string moduleName)
    {
        found = null;
        foreach (var loader in Loaders)
        {
            found = loader(moduleName);
            if (found != null)
                return true;
        }

        return false;
    }

    public ValueTask<LuaModule> LoadAsync(string moduleName, CancellationToken cancellationToken = default)
    {
        if (found == null && !Exists(moduleName))
            throw new LuaModuleNotFoundException(moduleName);
        var source = found!;
        // Otherwise a later load without a new check would get this source again, even for another
        // name.
        found = null;
        // In Lua, a leading "=" makes messages show the chunk name as it is.
        return new ValueTask<LuaModule>(new LuaModule("=" + source.Name, source.Text));
    }
}
