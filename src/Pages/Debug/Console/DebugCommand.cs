using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Something that developers can type into the console. It is made for one run, with what was typed behind its name.</summary>
public abstract class DebugCommand(string[] paramArray)
{
    protected string[] paramArray { get; } = paramArray;

    public int ParamLength => paramArray.Length;

    public abstract void Do();

    /// <summary>Says so when less was typed than the command reads.</summary>
    protected bool Lacks(int count)
    {
        if (ParamLength < count)
            Log.Error($"{GetType().Name} needs {count} parameters, not {ParamLength}");
        return ParamLength < count;
    }
}
