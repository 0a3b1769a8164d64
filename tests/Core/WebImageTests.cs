/*
 * Tests how WebImage keeps downloaded pictures and their ETags on the disk. The host gives each
 * path the same tag and answers 304 when the request brings it back. The list of requests
 * therefore shows whether a picture came from the disk, was checked or was fetched anew.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class WebImageTests : IDisposable
{
    /// <summary>A PNG with a single red pixel.</summary>
    internal static readonly byte[] Dot = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==");

    /// <summary>A PNG whose header claims a size of 32769 x 32768 pixels.</summary>
    private static readonly byte[] huge = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAgAEAAIAACAAAAAAO1ZedAAAADElEQVR4nGNgoD0AAABkAAGGZDw1AAAAAElFTkSuQmCC");

    private readonly GameFolder folder = new();
    private readonly List<string> asked = [];
    private readonly WebHost host;

    public WebImageTests() => host = new WebHost((request, response) =>
    {
        // An entry is the path, a space and the tag sent. Without a tag it ends with the space, as
        // in "/a ".
        asked.Add($"{request.Url!.AbsolutePath} {request.Headers["If-None-Match"]}");
        response.Headers["ETag"] = "\"1\"";
        response.StatusCode = request.Headers["If-None-Match"] == "\"1\"" ? 304 : 200;
        // A 304 has no body, so WebHost closes that response.
        if (response.StatusCode == 200)
            response.Close(BodyOf(request.Url.AbsolutePath), willBlock: true);
    });

    public void Dispose()
    {
        // The flag is static and would change the number of requests in later tests.
        WebImage.IsRevalidating = false;
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_picture_is_fetched_once_and_checked_on_request()
    {
        Assert.True(Load("/a"));
        Assert.True(Load("/a"));
        WebImage.IsRevalidating = true;
        Assert.True(Load("/a"));
        // Three loads make two requests: the second load is served from the disk, and the third
        // sends the tag and keeps its copy after the 304.
        Assert.Equal(["/a ", "/a \"1\""], asked);
        Assert.False(Load("/page"));
        Assert.False(Load("/huge"));
    }

    [Fact]
    public void A_damaged_copy_is_fetched_anew()
    {
        Assert.True(Load("/a"));
        // Single also proves that one picture makes one file. The torn copy must be dropped along
        // with its tag, or the server would answer 304 and leave nothing to show.
        File.WriteAllText(Directory.GetFiles(Path.Combine(Machine.DataFolder, "Resources", "Texture")).Single(), "torn");
        Assert.True(Load("/a"));
        Assert.Equal(["/a ", "/a "], asked);
    }

    [Fact]
    public void Only_the_last_twenty_downloaded_pictures_stay_on_the_disk()
    {
        // Loads 21 pictures, so one must go, and its tag file with it.
        for (var i = 0; i <= 20; i++)
            Assert.True(Load($"/{i}"));
        Assert.Equal(20, Directory.GetFiles(Path.Combine(Machine.DataFolder, "Resources", "Texture")).Length);
        Assert.Equal(20, Directory.GetFiles(Path.Combine(Machine.DataFolder, "Resources", "Etag")).Length);
    }

    private static byte[] BodyOf(string path) => path switch
    {
        "/page" => "<html>"u8.ToArray(),
        "/huge" => huge,
        _ => Dot,
    };

    private bool Load(string path)
    {
        // Stays null until one of the callbacks has run, which tells waiting from failure.
        bool? isThere = null;
        WebImage.SetImage(host.Address + path, _ => isThere = true, () => isThere = false);
        GameFolder.StepUntil(() => isThere != null);
        return isThere!.Value;
    }
}
