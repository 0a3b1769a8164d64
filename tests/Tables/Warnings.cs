namespace Hufu.Tables.Tests;

/// <summary>Collects the warnings of tables until it is disposed.</summary>
internal sealed class Warnings : IDisposable
{
    private readonly List<string> warnings;

    private Warnings(List<string> warnings)
    {
        this.warnings = warnings;
        ConfigDataUtil.Warned += warnings.Add;
    }

    public static Warnings Into(List<string> warnings) => new(warnings);

    public void Dispose() => ConfigDataUtil.Warned -= warnings.Add;
}
