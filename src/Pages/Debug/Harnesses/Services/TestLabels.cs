using System.Globalization;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>A debug window in which testers note which UI labels they have checked.</summary>
[Harness("labels", "the record of labels that were looked at; it is written when the game is closed")]
public sealed class TestLabels : WindowHarness
{
    private string id = "";

    protected override void Write(DebugWindow window)
    {
        id = window.Field(id);
        if (window.Button("add") && int.TryParse(id, CultureInfo.InvariantCulture, out var number))
            CheckLabelCollecter.Instance.AddRecord(number);
        window.Text(CheckLabelCollecter.RecordListToStr());
    }

    protected override void OnStart() => _ = CheckLabelCollecter.Instance;
}
