using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Logs its two parameters, to test the console.</summary>
[DebugCommand("test")]
public sealed class TestDebugCommand(string[] paramArray) : DebugCommand(paramArray)
{
    public override void Do()
    {
        if (!Lacks(2))
            Log.Info($"fdf{paramArray[0]}{paramArray[1]}");
    }
}
