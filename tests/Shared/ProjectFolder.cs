/*
 * Climbs once from the running program's folder to the one holding Hufu.slnx; Path must stay
 * declared before Content, because static initializers run in textual order.
 */
namespace Hufu.Tests.Shared;

/// <summary>Paths of the project and its built content.</summary>
public static class ProjectFolder
{
    public static string Path { get; } = Find();

    public static string Content { get; } = System.IO.Path.Combine(Path, ".build", "content");

    private static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(System.IO.Path.Combine(folder, "Hufu.slnx")))
            folder = System.IO.Path.GetDirectoryName(folder)!;
        return folder;
    }
}
