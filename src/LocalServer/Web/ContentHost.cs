/*
 * Answers the game's HTTP requests by method and path. News, content updates and voice messages go
 * to their own classes. Configuration, status and time are built as JSON for each request, so
 * changes to the settings or the servers show at once. The addresses must be set before clients
 * read the configuration, because its links are built from them. Uploaded logs stay in memory, in
 * a list that uploads and readers share under a lock.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Hufu.LocalServer.Guild;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Voice;

namespace Hufu.LocalServer.Web;

/// <summary>The web server of the game: configuration, server status, clock, news, updates, voice messages and log uploads.</summary>
internal sealed class ContentHost(LocalWorldOptions options, Interference interference, Servers servers, Updates updates, VoiceHost voices, RealmClock clock)
{
    /// <summary>Hours between the servers' time zone and UTC.</summary>
    private const int Zone = 8;

    private const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    private readonly List<UploadedLog> logs = [];

    public string Address { get; set; } = "";

    public string LoginAddress { get; set; } = "";

    public string VoiceRoomAddress { get; set; } = "";

    public IReadOnlyList<UploadedLog> Logs
    {
        get
        {
            // Copies the list so that callers can go through it while uploads add to it.
            lock (logs)
                return [.. logs];
        }
    }

    /// <summary>
    /// Arms are tried from top to bottom. Voice paths match any method because the voice host
    /// checks the method itself.
    /// </summary>
    public WebResponse Answer(WebRequest request) => (request.Method, request.Path) switch
    {
        ("GET", "/config.json") => WebResponse.Json(Configuration()),
        ("GET", "/status.json") => WebResponse.Json(Status()),
        ("GET", "/time") => WebResponse.Json(Clock()),
        ("GET", "/news.json") => WebResponse.Json(News.List(Address, options.Language)),
        ("GET", var path) when path.StartsWith("/news/", StringComparison.Ordinal) => News.Read(path["/news/".Length..], options.Language),
        ("GET", var path) when path.StartsWith("/content/", StringComparison.Ordinal) => updates.Answer(request, path["/content/".Length..].Split('/')),
        (_, "/voice") => voices.Answer(request, ""),
        (_, var path) when path.StartsWith("/voice/", StringComparison.Ordinal) => voices.Answer(request, path["/voice/".Length..]),
        ("POST", "/logs") => TakeLog(request),
        _ => WebResponse.Fail(404),
    };

    private JsonObject Configuration()
    {
        var configuration = new JsonObject
        {
            ["RequiredVersion"] = interference.RequiredVersion,
            [nameof(LoginAddress)] = LoginAddress,
            ["ServerStatusUrl"] = Address + "/status.json",
            ["ServerTime"] = Address + "/time",
            ["NewsUrl"] = Address + "/news.json",
            ["OfficialSiteUrl"] = Address + "/news/0",
            ["CommunityUrl"] = Address + "/news/0",
            ["EnableNews"] = false,
            ["LogUploadUrl"] = Address + "/logs",
            ["VoiceUrl"] = Address + "/voice",
            [nameof(VoiceRoomAddress)] = VoiceRoomAddress,
            ["EnableActivity"] = true,
            ["ShowFeastPercent"] = true,
            ["GuildWarPrepareMessage"] = (int)WarTokens.Question,
        };
        if (!updates.IsEmpty)
            configuration["AssetUrls"] = new JsonArray(Address + "/content");
        // Runs last so that these values replace the ones above with the same key. A JSON node can
        // have only one parent, so without the clone the second request would throw.
        foreach (var (key, value) in interference.Configuration)
            configuration[key] = value?.DeepClone();
        return configuration;
    }

    /// <summary>
    /// A server that isn't running is shown as under maintenance, whatever its own state says.
    /// </summary>
    private JsonObject Status() => new()
    {
        ["Maintenance"] = interference.IsMaintenance,
        ["Notification"] = interference.Notification,
        ["StartTime"] = interference.OpensAt.ToString(DateFormat, CultureInfo.InvariantCulture),
        ["Servers"] = new JsonArray([.. servers.All.Select(server => new JsonObject
        {
            ["Id"] = server.Id,
            ["Name"] = server.Name,
            ["Status"] = (int)(server.IsRunning ? server.State : ServerState.Maintenance),
            ["Recommend"] = server.IsRecommended,
        })]),
    };

    /// <summary>
    /// Shifts the clock to the servers' zone: 20:00 on the clock is sent as 04:00 of the next day.
    /// </summary>
    private JsonObject Clock() => new()
    {
        ["time"] = clock.Wall.AddHours(Zone).ToString(DateFormat, CultureInfo.InvariantCulture),
        ["zone"] = Zone,
    };

    private WebResponse TakeLog(WebRequest request)
    {
        if (!IsSigned(request.Header("Token")))
            return WebResponse.Fail(403);
        var fields = Form.Read(request).ToArray();
        var (_, fileName, content) = fields.FirstOrDefault(field => field.Name == "uploadfile");
        // The content is null only if no field has this name. An empty file gives an empty array
        // and is accepted.
        if (content == null)
            return WebResponse.Fail(400);
        var isAutomatic = fields.Any(field => field.Name == "autoUpload" && field.Content.AsSpan().SequenceEqual("true"u8));
        lock (logs)
            logs.Add(new UploadedLog(fileName, Encoding.UTF8.GetString(content), isAutomatic));
        return WebResponse.Text("");
    }

    /// <summary>Checks the token of a log upload. A token is valid for ten minutes.</summary>
    private bool IsSigned(string? token)
    {
        // The token is 20 bytes in Base64: four bytes of Unix time, then the 16-byte MD5 digest of
        // those four bytes and the secret. A longer token doesn't fit the buffer and fails to
        // decode. A shorter one fails the count check.
        var bytes = new byte[20];
        if (token == null || !Convert.TryFromBase64String(token, bytes, out var count) || count != bytes.Length)
            return false;
        var made = BinaryPrimitives.ReadUInt32BigEndian(bytes);
        var age = DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(made);
        var digest = MD5.HashData([.. bytes.AsSpan(0, 4), .. Encoding.ASCII.GetBytes(options.LogUploadSecret)]);
        // Duration drops the sign, so a time less than ten minutes ahead of this clock passes too.
        return age.Duration() < TimeSpan.FromMinutes(10) && CryptographicOperations.FixedTimeEquals(digest, bytes.AsSpan(4));
    }
}
