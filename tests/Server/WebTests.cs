/*
 * Runs a world that offers three versions of its content, and reads its web addresses with a plain
 * HTTP client. Build writes the versions to a temporary folder before the server starts, and
 * Digest computes the value by which the download list names them. The tests follow the addresses
 * in the configuration, load and resume an update, and upload a log with a signed token.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hufu.LocalServer;

namespace Hufu.Server.Tests;

/// <summary>Tests the web server: what a client reads before the login, and the download of newer content.</summary>
public sealed class WebTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("hufu-web-").FullName;
    /// <summary>
    /// Goes to the server directly, without a proxy, and gives up after 20 seconds so that a stuck
    /// answer fails the test.
    /// </summary>
    private readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(20) };
    private readonly TestWorld test;

    public WebTests()
    {
        // Only "hello" differs between the versions. "same" is there to show that an update leaves
        // out what has not changed.
        var versions = new[] { Build("1", ("hello", "old"), ("same", "same")), Build("2", ("hello", "newer"), ("same", "same")), Build("3", ("hello", "newest"), ("same", "same")) };
        test = new TestWorld(new LocalWorldOptions { Tables = "", ContentVersions = versions, OffersFullPackage = true, LogUploadSecret = "secret" });
    }

    public void Dispose()
    {
        http.Dispose();
        // The world is closed before the folder with its content is deleted.
        test.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_configuration_leads_to_everything_else()
    {
        // Both settings are made before the first request, so that the answers have to show them.
        test.World.Interference.Configuration["Network"] = new JsonObject { ["HeartBeatInterval"] = 5 };
        test.World.Interference.IsMaintenance = true;
        var configuration = await Read(test.World.ConfigurationAddress + "?code=1&t=2");
        Assert.Equal(test.World.LoginAddress, (string?)configuration["LoginAddress"]);
        Assert.Equal(5, (int?)configuration["Network"]?["HeartBeatInterval"]);
        // This address and the next ones are taken from the answers themselves, as a client finds
        // them.
        var status = await Read((string)configuration["ServerStatusUrl"]!);
        Assert.True((bool?)status["Maintenance"]);
        Assert.Equal([7, 6, 5, 4], status["Servers"]!.AsArray().Select(server => (int)server!["Id"]!));
        Assert.Equal(8, (int?)(await Read((string)configuration["ServerTime"]!))["zone"]);
        var news = await Read((string)configuration["NewsUrl"]!);
        Assert.NotEqual("", await http.GetStringAsync((string)news["NoticeInfos"]![0]!["Url"]!));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(test.World.ContentAddress + "/../../etc/passwd")).StatusCode);
    }

    [Fact]
    public async Task Updates_lead_from_any_version_to_the_newest_and_go_on_after_a_break()
    {
        var platform = test.World.ContentAddress + "/Linux/";
        // Each line holds four fields: the digest of the version it starts from, the digest it
        // leads to, the file's name and its size.
        var records = (await http.GetStringAsync(platform + "downloads.txt")).Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split('|')).ToArray();
        // The first line leads from version 1 to itself, the others from 1 to 2 and from 2 to 3,
        // so an old client reaches the newest version step by step.
        Assert.Equal([Digest("1"), Digest("1"), Digest("2")], records.Select(record => record[0]));
        Assert.Equal([Digest("1"), Digest("2"), Digest("3")], records.Select(record => record[1]));

        var name = records[1][2];
        var size = int.Parse(records[1][3]);
        // The connection breaks after half of the file. The client was promised more bytes than it
        // gets and throws.
        test.World.Interference.BreakDownloadsAfter = size / 2;
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => http.GetByteArrayAsync(platform + name));
        test.World.Interference.BreakDownloadsAfter = long.MaxValue;
        var whole = await http.GetByteArrayAsync(platform + name);
        // The range asks for one byte past the end, and the server must cut it. With a size of
        // 100, the request is for 50 to 100 and the answer covers 50 to 99.
        using var rest = await Get(platform + name, size / 2, size);
        Assert.Equal((HttpStatusCode.PartialContent, size / 2, size - 1), (rest.StatusCode, rest.Content.Headers.ContentRange?.From, rest.Content.Headers.ContentRange?.To));
        Assert.Equal(whole[(size / 2)..], await rest.Content.ReadAsByteArrayAsync());

        using var archive = new ZipArchive(new MemoryStream(whole));
        // The update holds the changed bundle and the manifest, which is named after the platform.
        Assert.Equal(["hello", "Linux"], archive.Entries.Select(entry => entry.FullName));
        using var manifest = archive.GetEntry("Linux")!.Open();
        // The manifest in the archive must have the digest that the list promised, or a client
        // could not tell which version it has reached.
        Assert.Equal(records[1][1], Convert.ToHexStringLower(await MD5.HashDataAsync(manifest)));

        // A server that ignores ranges answers with OK and the whole file, which tells the client
        // to start over instead of appending.
        test.World.Interference.IgnoresRanges = true;
        using var again = await Get(platform + name, size / 2, size);
        Assert.Equal((HttpStatusCode.OK, size), (again.StatusCode, (int?)again.Content.Headers.ContentLength));
    }

    [Theory]
    [InlineData("secret", HttpStatusCode.OK)]
    [InlineData("a guess", HttpStatusCode.Forbidden)]
    public async Task Logs_are_taken_from_those_who_know_the_secret(string secret, HttpStatusCode expected)
    {
        var time = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(time, (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        // The token has 20 bytes: 4 for the time, highest byte first, and 16 for the MD5 hash of
        // that time followed by the secret. A wrong secret changes only the hash.
        byte[] token = [.. time, .. MD5.HashData([.. time, .. Encoding.ASCII.GetBytes(secret)])];
        using var form = new MultipartFormDataContent
        {
            { new ByteArrayContent("line 1\r\nline 2"u8.ToArray()), "uploadfile", "net_1.txt" },
            { new StringContent("true"), "autoUpload" },
        };
        form.Headers.Add("Token", Convert.ToBase64String(token));
        var address = (string)(await Read(test.World.ConfigurationAddress))["LogUploadUrl"]!;
        Assert.Equal(expected, (await http.PostAsync(address, form)).StatusCode);
        // A refused upload must leave no log behind, while an accepted one keeps its name, its
        // text with the line breaks and the flag from the form.
        if (expected == HttpStatusCode.OK)
            Assert.Equal(new UploadedLog("net_1.txt", "line 1\r\nline 2", true), test.World.UploadedLogs.Single());
        else
            Assert.Empty(test.World.UploadedLogs);
    }

    private async Task<JsonNode> Read(string address) => JsonNode.Parse(await http.GetStringAsync(address))!;

    private async Task<HttpResponseMessage> Get(string address, long from, long to)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        request.Headers.Range = new RangeHeaderValue(from, to);
        // SendAsync reads the whole body before it returns, so the request can be disposed here.
        // The caller disposes the response.
        return await http.SendAsync(request);
    }

    /// <summary>
    /// Hashes the manifest file's bytes and writes them in lower case, as the download list does.
    /// </summary>
    private string Digest(string version) => Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(Path.Combine(folder, version, "manifest.json"))));

    private string Build(string version, params (string Name, string Text)[] bundles)
    {
        var path = Directory.CreateDirectory(Path.Combine(folder, version)).FullName;
        foreach (var (name, text) in bundles)
            File.WriteAllText(Path.Combine(path, name + ".bundle"), text);
        // Names each bundle's file and the SHA-256 hash of its text. WriteAllText saves UTF-8
        // without a byte order mark, so the hash fits the file as well.
        File.WriteAllText(Path.Combine(path, "manifest.json"), JsonSerializer.Serialize(new
        {
            bundles = bundles.ToDictionary(bundle => bundle.Name, bundle => new { file = bundle.Name + ".bundle", digest = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(bundle.Text))) }),
        }));
        return path;
    }
}
