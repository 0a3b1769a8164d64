using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Music;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Gives tests the project's real content, after installing its fonts and icons.</summary>
internal static class Root
{
    public static Project Project { get; } = Find();

    public static Orchestra Orchestra { get; } = new(Project);

    private static Project Find()
    {
        var project = Project.Around(AppContext.BaseDirectory);
        Packages.Install(project.Root, TextWriter.Null);
        return project;
    }
}
