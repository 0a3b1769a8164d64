namespace Hufu.Tables.Tests;

/// <summary>Collects the warnings of tables until it is disposed.</summary>
internal sealed class Warnings : IDisposable
{
    private readonly Action<string> before = ConfigDataUtil.Warn;

    private Warnings(List<string> warnings) => ConfigDataUtil.Warn = warnings.Add;

    public static Warnings Into(List<string> warnings) => new(warnings);

    public void Dispose() => ConfigDataUtil.Warn = before;
}
