using System.Text;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder;

/// <summary>Collects the licences of the C# libraries from their NuGet packages.</summary>
public static class LibraryLicences
{
    private const string ThirdParties = "THIRD-PARTY-NOTICES.txt";

    /// <summary>
    /// Returns the names, copyrights and licences of all libraries. Each licence text appears only once, below the libraries that use it.
    /// </summary>
    public static string Write(Project project)
    {
        var text = new StringBuilder();
        foreach (var licence in Packages(project).Select(Read).GroupBy(static package => package.Licence).OrderBy(static licence => licence.Key, StringComparer.Ordinal))
        {
            foreach (var owner in licence.GroupBy(static package => package.Rights))
                text.Append($"\n{string.Join(", ", owner.Select(static package => package.Name))}\n{owner.Key}\n");
            text.Append($"\n{Notice.Unwrap(TermsOf(licence.Key, project))}");
        }

        return text.ToString();
    }

    /// <summary>Returns the libraries' own notices about third-party code inside them. This text is too long to be shown in the game.</summary>
    public static string WriteThirdParties(Project project) => string.Concat(
        Packages(project).Select(static folder => Path.Combine(folder, ThirdParties)).Where(File.Exists).Select(ReadText).Distinct().Select(static notice => $"\n{notice}"));

    private static string TermsOf(string licence, Project project) =>
        ReadText(Path.IsPathRooted(licence) ? licence : project.At($"content/licences/{licence}.txt"));

    private static IEnumerable<string> Packages(Project project)
    {
        var restored = JsonNode.Parse(File.ReadAllText(project.At(".build/obj/Hufu.ContentBuilder/project.assets.json")))!;
        var roots = restored["packageFolders"]!.AsObject().Select(static root => root.Key).ToList();
        return restored["libraries"]!.AsObject()
            .Where(static library => (string)library.Value!["type"]! == "package")
            .Select(library => roots.Select(root => Path.Combine(root, (string)library.Value!["path"]!)).First(Directory.Exists));
    }

    /// <summary>
    /// Returns the name, copyright and licence of a package. <c>Licence</c> is either the name of a common licence, such as "MIT", or the path of a
    /// licence file in the package.
    /// </summary>
    private static (string Name, string Rights, string Licence) Read(string folder)
    {
        var data = XDocument.Load(Directory.EnumerateFiles(folder, "*.nuspec").First()).Descendants().ToLookup(static field => field.Name.LocalName);
        var licence = data["license"].First();
        return (
            data["id"].First().Value,
            (data["copyright"].FirstOrDefault() ?? data["authors"].First()).Value,
            (string?)licence.Attribute("type") == "file" ? Path.Combine(folder, licence.Value) : licence.Value);
    }

    private static string ReadText(string file) => File.ReadAllText(file).ReplaceLineEndings("\n");
}
