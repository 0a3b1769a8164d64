namespace Hufu.ContentBuilder.Build;

/// <summary>A fault in a content file. It stops the build of the bundle that uses the file.</summary>
public sealed class FaultException(string file, int line, string message) : Exception(message)
{
    public string File => file;

    public int Line => line;
}
