using Lua;
using Lua.Standard;

namespace Hufu.Engine;

/// <summary>
/// A Lua interpreter with its own globals and modules. Scripts can only use the objects that are passed to them and the classes that are offered to
/// them. They have no access to files and programs of the machine. Can't be used by several threads at the same time.
/// </summary>
public sealed class ScriptState
{
    private const int DeepestCall = 100;

    private static readonly string[] forbidden = ["dofile", "loadfile"];
    private static readonly string[] clock = ["clock", "date", "difftime", "time"];

    private readonly LuaState lua = LuaState.Create();
    private readonly ScriptModules modules = new();
    private readonly ScriptWatch watch;
    private int depth;
    private int owner;

    public ScriptState()
    {
        Bridge = new ScriptBridge(this);
        Globals = new ScriptTable(this, lua.Environment);
        watch = new ScriptWatch(TimeSpan.FromSeconds(5));
        lua.ModuleLoader = modules;
        lua.OpenBasicLibrary();
        lua.OpenBitwiseLibrary();
        lua.OpenCoroutineLibrary();
        lua.OpenMathLibrary();
        lua.OpenModuleLibrary();
        lua.OpenOperatingSystemLibrary();
        lua.OpenStringLibrary();
        lua.OpenTableLibrary();
        foreach (var name in forbidden)
            Globals[name] = null;
        var system = NewTable();
        foreach (var name in clock)
            system[name] = Globals.Get<ScriptTable>("os")![name];
        Globals["os"] = system;
        lua.Environment["print"] = new LuaFunction("print", Print);
    }

    public ScriptTable Globals { get; }

    /// <summary>How long a call into a script may take before it is stopped with an error.</summary>
    public TimeSpan TimeLimit
    {
        get => watch.Limit;
        set => watch.Limit = value;
    }

    internal ScriptBridge Bridge { get; }

    public ScriptTable NewTable() => new(this, new LuaTable());

    /// <summary>
    /// Adds a function that returns the source of a module when a script requires it. Loaders are tried in the order in which they were added.
    /// </summary>
    public void AddLoader(Func<string, ScriptSource?> loader) => modules.Loaders.Add(loader);

    /// <summary>Adds a built-in module. Scripts that require it receive this table.</summary>
    public void AddModule(string name, ScriptTable module) =>
        lua.PreloadModules[name] = new LuaFunction(name, (context, _) => new ValueTask<int>(context.Return(module.Table)));

    /// <summary>
    /// Makes a class or an enum available to scripts under the given name. To create an object of the class, a script calls the class like a
    /// function.
    /// </summary>
    public void Offer(string name, Type type) => lua.Environment[name] = Bridge.Face(type);

    /// <summary>Compiles a script without running it.</summary>
    public ScriptFunction Compile(string text, string name)
    {
        try
        {
            return new ScriptFunction(this, lua.Load(text, "=" + name));
        }
        catch (Exception fault) when (fault is LuaCompileException or LuaParseException)
        {
            throw new ScriptException(Clean(fault.Message), fault);
        }
    }

    /// <summary>Compiles and runs a script and returns its first result.</summary>
    public object? Run(string text, string name) => Compile(text, name).Call();

    internal LuaValue Run(LuaFunction function, ReadOnlySpan<object?> arguments)
    {
        Enter();
        var stack = lua.Stack;
        var top = stack.Count;
        try
        {
            if (depth > DeepestCall)
                throw new ScriptException($"{function.Name}: scripts and program call each other without end.");
            stack.Push(function);
            foreach (var argument in arguments)
                stack.Push(Bridge.ToScript(argument));
            var call = lua.CallAsync(top, top, watch.Token);
            if (!call.IsCompleted)
                throw new ScriptException($"{function.Name}: a script may only wait inside a coroutine of its own.");
            return call.GetAwaiter().GetResult() > 0 ? stack.AsSpan()[top] : LuaValue.Nil;
        }
        catch (LuaRuntimeException fault)
        {
            throw new ScriptException(Clean(fault.Message), fault.InnerException ?? fault);
        }
        catch (LuaCanceledException fault)
        {
            throw new ScriptException($"{function.Name}: stopped after {watch.Limit.TotalSeconds} s.", fault);
        }
        finally
        {
            // Remove everything that the call has left on the stack.
            stack.PopUntil(top);
            Leave();
        }
    }

    private static string Clean(string message) => message.Replace("Lua-CSharp: ", "");

    private static ValueTask<int> Print(LuaFunctionExecutionContext context, CancellationToken stop)
    {
        var words = new string[context.ArgumentCount];
        for (var i = 0; i < words.Length; i++)
            words[i] = context.GetArgument(i).ToString();
        Log.Info(string.Join('\t', words));
        return new ValueTask<int>(context.Return());
    }

    private void Enter()
    {
        var thread = Environment.CurrentManagedThreadId;
        if (depth > 0 && owner != thread)
            throw new InvalidOperationException("A script state was used by two threads at the same time.");
        owner = thread;
        if (depth++ == 0)
            watch.Begin();
    }

    private void Leave()
    {
        if (--depth == 0)
            watch.End();
    }
}
