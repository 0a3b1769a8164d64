using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Some methods to try out <c>hotfix</c>, the script function that replaces C# methods.</summary>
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
