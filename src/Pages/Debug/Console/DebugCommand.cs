using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>
/// A command of the developers' console. A new instance is created for each call, with the parameters typed after the command's name.
/// </summary>
public abstract class DebugCommand(string[] paramArray)
{
    protected string[] paramArray { get; } = paramArray;

    public int ParamLength => paramArray.Length;

    public abstract void Do();

    /// <summary>Returns whether parameters are missing, and logs an error in that case.</summary>
    protected bool Lacks(int count)
    {
        if (ParamLength < count)
            Log.Error($"{GetType().Name} needs {count} parameters, not {ParamLength}");
        return ParamLength < count;
    }
}
