namespace Hufu.Pages.Debug;

/// <summary>What <see cref="TestScripts_Change"/> hands on.</summary>
public sealed class Infomation
{
    public string Message { get; set; } = "";

    public Action<bool>? CallBack { get; set; }
}
