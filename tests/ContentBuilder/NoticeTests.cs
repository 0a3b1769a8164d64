/*
 * Compares the packages that the project files declare with the texts that credit them. The npm
 * names come from package.json and the library names from the project files below src, so a newly
 * added dependency fails these tests until it is credited.
 */
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that the authors of every package are credited: npm packages in <see cref="Notice"/>, libraries in content/notice.txt.</summary>
public sealed class NoticeTests
{
    private static readonly string text = Notice.Write(Root.Project);

    [Fact]
    public void The_notice_names_every_npm_package_and_its_licence()
    {
        var packages = JsonNode.Parse(File.ReadAllText(Root.Project.At("package.json")))!["dependencies"]!.AsObject().Select(static package => package.Key);
        // Only missing credits fail. A package in the notice that package.json doesn't list is
        // accepted.
        Assert.Empty(packages.Except(Notice.Packages));
        Assert.Contains("Copyright 2018 The MaShanZheng Project Authors", text);
        // Many fonts may share this licence, but its text must appear exactly once.
        Assert.Single(text.Split('\n'), static line => line.StartsWith("SIL OPEN FONT LICENSE"));
    }

    [Fact]
    public void Each_library_of_the_program_is_named()
    {
        // The name of a library is the part of a line before the first comma or space.
        var named = text.Split('\n').Select(static line => line.Split([',', ' '])[0]).Where(static name => name.Length > 0).ToHashSet();
        var libraries = Directory.EnumerateFiles(Root.Project.At("src"), "*.csproj", SearchOption.AllDirectories)
            .SelectMany(static file => XDocument.Load(file).Descendants("PackageReference"))
            .Where(static library => (string?)library.Attribute("PrivateAssets") != "all")
            .Select(static library => (string)library.Attribute("Include")!).ToHashSet();
        Assert.NotEmpty(libraries);
        // A name also covers its subpackages: "SkiaSharp" would cover "SkiaSharp.Views", but the
        // dot keeps it from covering "SkiaSharpExtra".
        Assert.All(libraries, library => Assert.Contains(named, name => library == name || library.StartsWith(name + ".")));

        // The licences must also include the packages that the libraries depend on. SQLitePCLRaw.core is such a package.
        var licences = LibraryLicences.Write(Root.Project);
        Assert.All([.. libraries, "SQLitePCLRaw.core", "Apache License", "Neither the name of the copyright holder"], part => Assert.Contains(part, licences));
        Assert.Contains("# ANGLE", LibraryLicences.WriteThirdParties(Root.Project));
    }
}
