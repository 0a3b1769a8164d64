using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Hufu.Engine;
using Hufu.Game.Startup;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

public sealed class UpdaterTests
{
    [Fact]
    public void A_program_that_is_too_old_asks_for_an_update_and_goes_no_further()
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

    /// <summary>
    /// If the configuration is on another machine, the game only loads it over an encrypted connection. Otherwise an attacker could change it on the
    /// way, and make the game download and run other scripts.
    /// </summary>
    [Fact]
    public void A_configuration_that_anybody_on_the_way_can_change_is_not_read()
    {
        using var game = new PlayedGame { Servers = "http://192.0.2.1/config.json" };
        game.Start(SampleNames.Ruler);
        game.See("http://192.0.2.1/config.json is not encrypted");
        game.Forgive("is not encrypted");
    }

    /// <summary>
    /// Tests that an edition of the game can replace the animation on the updater's screen. An edition is a variant of the game with its own content,
    /// for example for one country. The test uses the picture of the login page as the animation, because any picture will do.
    /// </summary>
    [Fact]
    public void An_edition_can_replace_the_animation_on_the_updater_s_screen()
    {
        var edition = Copy(Directory.CreateTempSubdirectory("hufu-edition-").FullName);
        try
        {
            var file = Path.Combine(edition, "resources.bundle");
            var bytes = File.ReadAllBytes(file);
            File.Delete(file);
            File.WriteAllBytes(file, bytes);
            using (var archive = ZipFile.Open(file, ZipArchiveMode.Update))
            {
                using (var sheet = archive.CreateEntry("UpdaterAnim.png").Open())
                using (var picture = archive.GetEntry("LoginBg.webp")!.Open())
                    picture.CopyTo(sheet);
                using var note = new StreamWriter(archive.CreateEntry("UpdaterAnim.txt").Open());
                note.Write("""{"fps":10,"width":100,"height":200}""");
            }

            using var game = new PlayedGame(edition);
            game.Start(SampleNames.Ruler);
            game.Until(static () => Scenes.FindComponent<UpdaterUI>()?.CustomAnim.Node.Active == true);
            var screen = Scenes.FindComponent<UpdaterUI>()!;
            Assert.Equal((false, 28), (screen.SpriteAnim!.Active, (int)screen.CustomAnim.Node.Get<Image>()!.Width));
            game.Until(() => screen.CustomAnim.Node.Get<Image>()!.Uv.X > 0);
            PlayedGame.Keep("updater-edition");
        }
        finally
        {
            Directory.Delete(edition, recursive: true);
        }
    }

    /// <summary>
    /// Tests that the game can continue a broken download, and then uses the update without a restart. The update replaces the text "Enter the realm"
    /// on the login page, so this text must be gone at the end.
    /// </summary>
    [Fact]
    public void A_broken_update_goes_on_where_it_stopped_and_is_used_at_once()
    {
        var versions = Directory.CreateTempSubdirectory("hufu-versions-").FullName;
        try
        {
            var older = Copy(Path.Combine(versions, "1"));
            var newer = Copy(Path.Combine(versions, "2"));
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

    /// <summary>Creates a copy of the content folder. The copy only contains links to the files, because the files are large.</summary>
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
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Update))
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
