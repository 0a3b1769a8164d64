using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>
/// A chain of methods for testing <c>hotfix</c>. Scripts call <c>hotfix</c> to replace a C# method with a script function. The log shows which of the
/// original methods still run.
/// </summary>
[Harness("callback", "a chain of calls that scripts can change")]
public sealed class TestScripts_Change : Component
{
    protected override void OnStart() => Change("123456", static isDone =>
    {
        if (isDone)
            Log.Info("callback: done");
    });

    public void Change(string message, Action<bool>? callback) => SetInfo(new Infomation { Message = message, CallBack = callback });

    public void SetInfo(Infomation info)
    {
        Log.Info("callback: set");
        info.CallBack?.Invoke(true);
    }
}
