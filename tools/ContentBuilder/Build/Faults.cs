namespace Hufu.ContentBuilder.Build;

/// <summary>Collects the faults in the content with their files and lines, and prints them at the end.</summary>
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

    /// <summary>Adds a fault. A line of 0 means the whole file.</summary>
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
