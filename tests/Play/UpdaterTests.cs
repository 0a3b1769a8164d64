using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

public sealed class UpdaterTests
{
    [Fact]
    public void An_old_build_goes_no_further()
    {
        using var game = new PlayedGame();
        var opened = "";
        Machine.Browser = address =>
        {
            opened = address.AbsoluteUri;
            return true;
        };
        game.World.Interference.RequiredVersion = 2;
        game.World.Interference.Configuration["ClientUpdateUrl"] = "https://example.com/hufu";
        game.Start(SampleNames.Ruler);
        game.See("Get it now?");
        game.Tap("YesButtonBg");
        Assert.Equal("https://example.com/hufu", opened);
    }

    /// <summary>The newer content has another text in it, so that it is seen which one is in use.</summary>
    [Fact]
    public void A_broken_update_goes_on_where_it_stopped_and_is_used_at_once()
    {
        var versions = Directory.CreateTempSubdirectory("hufu-versions-").FullName;
        try
        {
            var (older, newer) = (Copy(Path.Combine(versions, "1")), Copy(Path.Combine(versions, "2")));
            Change(newer, "loginui", "@LOC_UI_LOGIN_ENTER", "@LOC_UI_LOGIN_ACCOUNT");
            using var game = new PlayedGame(older, newer);
            game.World.Interference.BreakDownloadsAfter = 500;
            game.Start(SampleNames.Ruler);
            game.Tap("YesButtonBg");
            game.See("The download failed");
            Assert.Equal(500, Directory.EnumerateFiles(Machine.DataFolder, "*.zip*", SearchOption.AllDirectories).Sum(static file => new FileInfo(file).Length));

            game.Forgive("ended prematurely");

            game.World.Interference.BreakDownloadsAfter = long.MaxValue;
            game.Tap("YesButtonBg");
            game.Tap("YesButtonBg");
            game.See("Red Cliffs");
            Assert.False(PlayedGame.Sees("Enter the realm"));
        }
        finally
        {
            Directory.Delete(versions, recursive: true);
        }
    }

    /// <summary>Content is large: unchanged bundles are only linked.</summary>
    private static string Copy(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.EnumerateFiles(PlayedGame.Content))
            File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(file)), file);
        return folder;
    }

    private static void Change(string folder, string bundle, string from, string to)
    {
        var file = Path.Combine(folder, bundle + ".bundle");
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        File.WriteAllBytes(file, bytes);
        using (var archive = System.IO.Compression.ZipFile.Open(file, System.IO.Compression.ZipArchiveMode.Update))
        {
            var entry = archive.Entries[0];
            string text;
            using (var reader = new StreamReader(entry.Open()))
                text = reader.ReadToEnd();
            var name = entry.FullName;
            entry.Delete();
            using var writer = new StreamWriter(archive.CreateEntry(name).Open());
            writer.Write(text.Replace(from, to));
        }

        var manifestPath = Path.Combine(folder, "manifest.json");
        var manifest = JsonNode.Parse(File.ReadAllText(manifestPath))!;
        var record = manifest["bundles"]![bundle]!;
        record["digest"] = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file)));
        record["size"] = new FileInfo(file).Length;
        File.Delete(manifestPath);
        File.WriteAllText(manifestPath, manifest.ToJsonString());
    }
}
