using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Tests the filter that masks banned words in a message.</summary>
[Harness("words", "the filter of banned words")]
public sealed class TestBadWord : WindowHarness
{
    private const float Threshold = 0.9f;

    private string message = "";
    private string masked = "";
    private int count;
    private bool isIgnored;

    protected override void OnStart() => BadWordFilter.Instance.init();

    protected override void Write(DebugWindow window)
    {
        message = window.Field(message);
        if (window.Button("filter"))
        {
            count = BadWordFilter.Instance.filter(message, '*', out masked);
            isIgnored = message.Length > 0 && BadWordFilter.Instance.ignore(message, Threshold);
        }

        window.Text($"Ignore: {isIgnored}\nFilter: {count}\n{masked}");
    }
}
