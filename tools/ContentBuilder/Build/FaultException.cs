namespace Hufu.ContentBuilder.Build;

/// <summary>Stops the build of a bundle because of a fault in a file.</summary>
public sealed class FaultException(string file, int line, string message) : Exception(message)
{
    public string File => file;

    public int Line => line;
}
