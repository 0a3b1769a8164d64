namespace Hufu.Pages.Debug;

/// <summary>The data passed between the methods of <see cref="TestScripts_Change"/>.</summary>
public sealed class Infomation
{
    public string Message { get; set; } = "";

    public Action<bool>? CallBack { get; set; }
}
