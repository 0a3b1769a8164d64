/*
 * Builds bundles from small text files in a temporary folder and checks the number of bundles
 * made, their text and the manifest. Run creates a new Builder for each call but keeps the same
 * source and target folders, so a later run can be compared with the output of an earlier one. The
 * order of writes and runs within a test therefore matters.
 */
using System.IO.Compression;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Tests;

/// <summary>Checks that a bundle is rebuilt only when one of its sources has changed, and that a failed build keeps the last good bundle.</summary>
public sealed class BuilderTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("content").FullName;

    private string Target => Path.Combine(root, "out");

    public void Dispose() => Directory.Delete(root, true);

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Write("a.txt", "one");
        Write("b.txt", "two");
        Assert.Equal(2, Run("a", "b"));
        Assert.Equal(0, Run("a", "b"));

        Write("a.txt", "new");
        Assert.Equal(1, Run("a", "b"));
        Assert.Equal("new", Read("a"));

        // The source of b is unchanged here, but its bundle is now an empty file, so the builder
        // must also notice damaged output.
        File.WriteAllBytes(Path.Combine(Target, "b.bundle"), []);
        Assert.Equal(1, Run("a", "b"));
        Assert.Equal("two", Read("b"));

        // Nothing is made, yet the run still has work to do: a bundle that is no longer listed
        // loses its file and its manifest entry.
        Assert.Equal(0, Run("a"));
        Assert.False(File.Exists(Path.Combine(Target, "b.bundle")));
        Assert.Equal(["a"], Manifest.Read(Target).Bundles.Keys);
    }

    [Fact]
    public void A_fault_names_its_line_and_keeps_the_last_good_bundle()
    {
        Write("a.txt", "good");
        Run("a");
        Write("a.txt", "bad");
        var faults = new Faults(root);
        Assert.Equal(0, Run(faults, "a"));
        Assert.Equal("good", Read("a"));
        var text = new StringWriter();
        faults.Print(text);
        Assert.Equal("a.txt(0007): it is bad", text.ToString().Trim());

        Write("a.txt", "better");
        Assert.Equal(1, Run("a"));
    }

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(root, name), text);

    private string Read(string bundle)
    {
        using var archive = ZipFile.OpenRead(Path.Combine(Target, bundle + ".bundle"));
        using var reader = new StreamReader(archive.GetEntry("text")!.Open());
        return reader.ReadToEnd();
    }

    private int Run(params string[] names) => Run(new Faults(root), names);

    private int Run(Faults faults, params string[] names) => new Builder(root, Target, faults, TextWriter.Null).Run(
    [
        .. names.Select(name =>
        {
            var file = Path.Combine(root, name + ".txt");
            return new Bundle(name, [file], package =>
            {
                var text = File.ReadAllText(file);
                if (text == "bad")
                    Work.Each([7], line => throw new FaultException(file, line, "it is bad"));
                package.Add("text", text);
            });
        }),
    ]);
}
