/*
 * Runs content updates from the check through download and unpacking to the loaded bundle. The
 * constructor packages a bundle that says "old", and Offer then puts a list of updates and their
 * archives into the dictionary from which Answer serves. Check and Update step frames until the
 * requests are done, and Greeting shows which content won. The bundle manager and the preferences
 * are shared state, so tests unload a bundle before they expect other content, and Dispose resets
 * the server and the address.
 */
using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

/// <summary>Updates content from a real HTTP server that answers correctly, breaks off or sends false data.</summary>
public sealed class UpdateTests : IDisposable
{
    private readonly GameFolder folder = new();
    private readonly Dictionary<string, byte[]> files = [];
    /// <summary>
    /// Answer records each Range header here, even when it then ignores the range, so a test can
    /// prove that the client tried to resume.
    /// </summary>
    private readonly List<string> ranges = [];
    private readonly WebHost host;
    /// <summary>
    /// The number of body bytes that Answer sends before it cuts the connection. The largest int
    /// stands for no cut.
    /// </summary>
    private int breakAfter = int.MaxValue;
    private bool ignoresRanges;

    public UpdateTests()
    {
        // The order matters: the host must listen before its address is known, and the package
        // must be on the disk before the manager initializes from it.
        host = new WebHost(Answer);
        AssetBundleManager.BaseDownloadingURL = host.Address;
        Package(new() { ["hello"] = Bundle("old") });
        AssetBundleManager.Initialize();
        AssetBundlePacker.Initialize();
    }

    private static string Platform => Utility.GetPlatformName;

    private static string Greeting => AssetBundleManager.LoadAsset<string>("hello", "text")!;

    public void Dispose()
    {
        // A loaded bundle would outlast the test, because the manager is static, and the next test
        // could read its text.
        AssetBundleManager.UnloadAssetBundle("hello");
        AssetBundleManager.BaseDownloadingURL = "";
        AssetBundleManager.UseServer(Utility.OwnServers);
        host.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_interrupted_update_goes_on_and_brings_the_newest_content(bool serverIgnoresRanges)
    {
        Assert.Equal("old", Greeting);
        AssetBundleManager.UnloadAssetBundle("hello");
        var (first, firstManifest) = Archive("newer");
        var (second, secondManifest) = Archive("newest");
        // The two updates form a chain: the first leads from the packaged manifest to the second
        // manifest, the other one from there to the last. Both archives are needed to reach
        // "newest".
        Offer((PackagedManifest(), firstManifest, "x_7.zip", first), (firstManifest, secondManifest, "x_8.zip", second));

        // An archive of 300 bytes would break off after 150, and the part received has to survive
        // for the second attempt.
        breakAfter = first.Length / 2;
        var check = Check();
        check.Downloader!.StartDownloadAll();
        GameFolder.StepUntil(() => check.Downloader.Downloads[0].IsDone);
        Assert.NotNull(check.Downloader.Downloads[0].Error);

        breakAfter = int.MaxValue;
        // A server that ignores ranges sends the whole file with status 200. The client must then
        // start the file over, since appending would put a second beginning behind the first half.
        ignoresRanges = serverIgnoresRanges;
        check = Check();
        check.Downloader!.StartDownloadAll();
        GameFolder.StepUntil(() => check.Downloader.Downloads.All(file => file.IsDone));
        Assert.All(check.Downloader.Downloads, file => Assert.Null(file.Error));
        // For 300 bytes with 150 received this is "bytes=150-300". The end is one past the last
        // byte, which does no harm because Answer reads just the start.
        Assert.Contains($"bytes={first.Length / 2}-{first.Length}", ranges);

        var progress = new List<float>();
        check.ExtractUpdates(progress.Add, Assert.Fail);
        GameFolder.StepUntil(() => progress.Contains(1));
        // Sorting must not change the list, so progress may stand still but not go back.
        Assert.Equal(progress.Order(), progress);
        Assert.Equal("newest", Greeting);
        // The version is the number in the name of the last archive, x_8.zip.
        Assert.Equal("8", Preferences.GetText(Const.VERSION_NAME));
        // No line of the list starts from the manifest now in use, so the same list offers nothing
        // more.
        Assert.False(Check().HasUpdates);
    }

    [Theory]
    [InlineData("a stranger's bundle")]
    [InlineData("another manifest")]
    [InlineData("a way out of the folder")]
    [InlineData("no archive")]
    [InlineData("a missing bundle")]
    [InlineData("a swollen bundle")]
    public void A_hostile_archive_changes_nothing(string attack)
    {
        var (archive, manifest) = Archive("evil", attack);
        // For "another manifest" the list promises a digest of 32 zeros, which the manifest in the
        // archive doesn't have. In the other cases with a real archive the digest is right, so the
        // refusal must come from the bundle or its name.
        Offer((PackagedManifest(), attack == "another manifest" ? new string('0', 32) : manifest, "x_9.zip", archive));
        var check = Check();
        check.Downloader!.StartDownloadAll();
        GameFolder.StepUntil(() => check.Downloader.Downloads.All(file => file.IsDone));
        string? error = null;
        check.ExtractUpdates(null, text => error = text);
        GameFolder.StepUntil(() => error != null);
        // Compares two truths: the swollen bundle must be refused for its size, and the other
        // attacks must not give that reason.
        Assert.Equal(attack == "a swollen bundle", error!.Contains("larger"));
        Assert.Equal("old", Greeting);
        // An entry named "../evil" would land beside the download folder if its name were
        // followed.
        Assert.False(File.Exists(Path.Combine(Utility.GetDownloadAssetsPath, "..", "evil")));
        Assert.Equal("", Preferences.GetText(Const.VERSION_NAME));
    }

    [Theory]
    [InlineData("hello", "torn")]
    [InlineData(null, "torn")]
    [InlineData(null, "{\"bundles\":null}")]
    [InlineData(".cache", "{\"records\":[null]}")]
    public void Damaged_downloads_give_way_to_the_packaged_content_and_come_again(string? file, string damage)
    {
        var (archive, manifest) = Archive("newer");
        Offer((PackagedManifest(), manifest, "x_7.zip", archive));
        Update();
        // Without a file name the damage hits the downloaded manifest, which is stored under the
        // platform's name.
        File.WriteAllText(Path.Combine(Utility.GetDownloadAssetsPath, file ?? Platform), damage);

        // Reads the folder again as a new start of the game would, and has to fall back to the
        // package despite the damage.
        AssetBundleManager.Initialize();
        Assert.Equal("old", Greeting);
        AssetBundleManager.UnloadAssetBundle("hello");
        // The packaged manifest is in use again, so the same line of the list applies a second
        // time and repairs the content.
        Update();
        Assert.Equal("newer", Greeting);
    }

    [Fact]
    public void Downloaded_content_is_used_only_on_the_server_that_offered_it()
    {
        AssetBundleManager.UseServer("theirs");
        var (archive, manifest) = Archive("evil");
        Offer((PackagedManifest(), manifest, "x_7.zip", archive));
        Update();
        Assert.Equal(("evil", "7"), (Greeting, Preferences.GetText(Const.VERSION_NAME)));

        AssetBundleManager.UnloadAssetBundle("hello");
        AssetBundleManager.UseServer(Utility.OwnServers);
        // Changing the server changes content and version together. The downloads of the other
        // server stay on the disk, and the last step finds them again without another update.
        Assert.Equal(("old", ""), (Greeting, Preferences.GetText(Const.VERSION_NAME)));

        AssetBundleManager.UnloadAssetBundle("hello");
        AssetBundleManager.UseServer("theirs");
        Assert.Equal(("evil", "7"), (Greeting, Preferences.GetText(Const.VERSION_NAME)));
    }

    /// <summary>
    /// The lists hold a name that leads out of the folder, an absolute path, a line with three
    /// fields, and a length that is no number.
    /// </summary>
    [Theory]
    [InlineData("a|b|../x.zip|5")]
    [InlineData("a|b|/tmp/x.zip|5")]
    [InlineData("a|b|x.zip")]
    [InlineData("a|b|x.zip|many")]
    public void A_faulty_list_of_downloads_ends_the_update_check_with_an_error(string list)
    {
        files["downloads.txt"] = Encoding.UTF8.GetBytes(list);
        Assert.NotNull(Check().Error);
    }

    [Fact]
    public void Updates_come_over_safe_connections_only()
    {
        // The address belongs to a block reserved for documentation. Plain HTTP is accepted for
        // the loopback host of the other tests, but must be refused here.
        AssetBundleManager.BaseDownloadingURL = "http://192.0.2.1";
        Assert.NotNull(Check().Error);
    }

    [Fact]
    public void An_update_keeps_the_bundles_that_earlier_ones_have_brought()
    {
        var content = new Dictionary<string, byte[]> { ["hello"] = Bundle("old"), ["song"] = Bundle("old") };
        Package(content);
        AssetBundleManager.Initialize();
        var from = PackagedManifest();
        foreach (var name in content.Keys)
        {
            content[name] = Bundle("newer");
            var manifest = Manifest(content);
            var to = Digest(manifest);
            // The archive carries one changed bundle, while its manifest names both. After the
            // first round "song" must still come from the package, and after the second "hello"
            // must still come from the first download.
            Offer((from, to, $"{name}_7.zip", Zip((name, content[name]), (Platform, manifest))));
            Update();
            from = to;
        }

        // The first pass reads the content right after the updates, the second after a new
        // initialization, which has to find both bundles on the disk.
        for (var start = 0; start < 2; start++)
        {
            Assert.All(content.Keys, static name => Assert.Equal("newer", AssetBundleManager.LoadAsset<string>(name, "text")));
            Assert.All(content.Keys, AssetBundleManager.UnloadAssetBundle);
            AssetBundleManager.Initialize();
        }
    }

    /// <summary>
    /// Runs a whole update and fails the test on an extraction error. It needs a list that offers
    /// something, since Downloader is used without a check for null.
    /// </summary>
    private static void Update()
    {
        var check = Check();
        var progress = 0f;
        check.Downloader!.StartDownloadAll();
        GameFolder.StepUntil(() => check.Downloader.Downloads.All(download => download.IsDone));
        check.ExtractUpdates(share => progress = share, Assert.Fail);
        GameFolder.StepUntil(() => progress == 1);
    }

    private static AssetBundleUpdateRequest Check()
    {
        var check = AssetBundleManager.CheckUpdate();
        GameFolder.StepUntil(() => check.IsDone);
        return check;
    }

    /// <summary>
    /// The list names manifests by this digest, so it tells from which state an update starts.
    /// </summary>
    private static string PackagedManifest() => Digest(File.ReadAllBytes(Path.Combine(Utility.PackageFolder, "manifest.json")));

    private static string Digest(byte[] manifest) => Convert.ToHexStringLower(MD5.HashData(manifest));

    private static byte[] Bundle(string text) => Zip(("text.txt", Encoding.UTF8.GetBytes(text)));

    private static void Package(Dictionary<string, byte[]> bundles)
    {
        foreach (var (name, bundle) in bundles)
            File.WriteAllBytes(Path.Combine(Utility.PackageFolder, $"{name}.bundle"), bundle);
        File.WriteAllBytes(Path.Combine(Utility.PackageFolder, "manifest.json"), Manifest(bundles));
    }

    private static (byte[] Archive, string ManifestDigest) Archive(string text, string attack = "")
    {
        // Three bytes are no ZIP file, so unpacking fails before the digest could matter.
        if (attack == "no archive")
            return ([1, 2, 3], new string('0', 32));
        var bundle = Bundle(text);
        // The stranger's bundle is real, but the manifest describes an empty one, so neither
        // digest nor size fits.
        var manifest = Manifest(new() { ["hello"] = attack == "a stranger's bundle" ? [] : bundle });
        var name = attack == "a way out of the folder" ? "../evil" : "hello";
        // The swollen entry has 4,194,304 zero bytes, which compress to very little, while the
        // manifest states the small size of the true bundle. The missing bundle is named in the
        // manifest but not packed.
        var archive = attack == "a missing bundle"
            ? Zip((Platform, manifest))
            : Zip((name, attack == "a swollen bundle" ? new byte[1 << 22] : bundle), (Platform, manifest));
        return (archive, Digest(manifest));
    }

    /// <summary>
    /// Builds the manifest from the bundles' real bytes, so digests and sizes fit unless a test
    /// passes other content to the archive.
    /// </summary>
    private static byte[] Manifest(Dictionary<string, byte[]> bundles) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        bundles = bundles.ToDictionary(
            static bundle => bundle.Key,
            static bundle => new { digest = Convert.ToHexString(SHA256.HashData(bundle.Value)), size = bundle.Value.Length, needs = Array.Empty<string>() }),
        folders = new Dictionary<string, string>(),
    });

    private static byte[] Zip(params (string Name, byte[] Content)[] entries)
    {
        using var memory = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken. Each entry must also be closed before the next one is created.
        using (var archive = new ZipArchive(memory, ZipArchiveMode.Create))
        {
            foreach (var (name, content) in entries)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(content);
            }
        }

        return memory.ToArray();
    }

    private void Offer(params (string From, string To, string Name, byte[] Archive)[] updates)
    {
        // Writes one line for each update, as from|to|name|length. A new call replaces the list,
        // but archives offered earlier can still be fetched.
        files["downloads.txt"] = Encoding.UTF8.GetBytes(string.Join("\r\n", updates.Select(u => $"{u.From}|{u.To}|{u.Name}|{u.Archive.Length}")));
        foreach (var update in updates)
            files[update.Name] = update.Archive;
    }

    private void Answer(HttpListenerRequest request, HttpListenerResponse response)
    {
        if (!request.Url!.AbsolutePath.StartsWith($"/{Platform}/") || !files.TryGetValue(request.Url.Segments[^1], out var file))
        {
            response.StatusCode = 404;
            return;
        }

        var start = 0;
        if (request.Headers["Range"] is { } range)
        {
            ranges.Add(range);
            if (!ignoresRanges)
            {
                // "bytes=150-300" gives 150. Of a file with 300 bytes the answer then holds bytes
                // 150 to 299, and Content-Range says so.
                start = int.Parse(range["bytes=".Length..range.IndexOf('-')]);
                response.StatusCode = 206;
                response.Headers["Content-Range"] = $"bytes {start}-{file.Length - 1}/{file.Length}";
            }
        }

        // Announces the full remaining length even if the answer will be cut, so that the client
        // can tell a broken download from a complete one.
        response.ContentLength64 = file.Length - start;
        response.OutputStream.Write(file.AsSpan(start, Math.Min(file.Length - start, breakAfter)));
        // Sends the bytes out before the abort, or the client might receive none and have nothing
        // to resume from.
        response.OutputStream.Flush();
        if (file.Length - start > breakAfter)
            response.Abort();
    }
}
