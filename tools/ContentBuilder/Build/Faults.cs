namespace Hufu.ContentBuilder.Build;

/// <summary>Collects the faults in content files, and prints them with their files and lines at the end of the build.</summary>
public sealed class Faults(string root)
{
    private readonly SortedSet<string> faults = new(StringComparer.Ordinal);

    public int Count
    {
        get
        {
            lock (faults)
                return faults.Count;
        }
    }

    /// <summary>Adds a fault. Line 0 means that it concerns the whole file.</summary>
    public void Add(string file, int line, string message)
    {
        var path = Path.IsPathRooted(file) ? Path.GetRelativePath(root, file) : file;
        lock (faults)
            faults.Add(line > 0 ? $"{path}({line:0000}): {message}" : $"{path}: {message}");
    }

    public void Print(TextWriter to)
    {
        lock (faults)
        {
            foreach (var fault in faults)
                to.WriteLine(fault);
        }
    }
}
