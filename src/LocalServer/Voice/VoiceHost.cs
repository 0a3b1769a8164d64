using System.Collections.Concurrent;
using System.Security.Cryptography;
using Hufu.LocalServer.Web;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Voice;

/// <summary>
/// Stores voice messages and sends them to clients. Each upload and download must contain a key. A client can use the same key many times. To get a
/// key, a client must send a signature that only the game can create.
/// </summary>
internal sealed class VoiceHost(LocalWorldOptions options, Realm realm)
{
    /// <summary>Largest size of a recording in bytes. Enough for one minute in the clients' format.</summary>
    private const int LongestRecording = 2 << 20;

    private readonly ConcurrentDictionary<string, bool> keys = [];

    /// <param name="request">The request.</param>
    /// <param name="id">The part of the address after "/voice/". This is "key" if the client asks for a key, or the id of the voice message that the
    /// client wants to fetch. Empty if the client uploads a message.</param>
    public WebResponse Answer(WebRequest request, string id) => (request.Method, id) switch
    {
        ("GET", "key") => GiveKey(request),
        _ when !keys.ContainsKey(request.Header("Voice-Key") ?? "") => WebResponse.Fail(403),
        ("POST", "") => Take(request),
        ("GET", _) => Give(id),
        _ => WebResponse.Fail(404),
    };

    private static string Draw() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    private WebResponse GiveKey(WebRequest request)
    {
        if (!VoiceApp.IsKnown(options, request.Header("Voice-User") ?? "", request.Header("Voice-Proof") ?? ""))
            return WebResponse.Fail(403);
        var key = Draw();
        keys[key] = true;
        return WebResponse.Text(key);
    }

    private WebResponse Take(WebRequest request)
    {
        if (Form.Read(request).FirstOrDefault(static field => field.Name == "file").Content is not { Length: > 0 and <= LongestRecording } recording)
            return WebResponse.Fail(400);
        var id = Draw();
        realm.Transactions.Run(() => realm.Get<VoiceMessage>(id).Keep(recording));
        return WebResponse.Text(id);
    }

    private WebResponse Give(string id)
    {
        var recording = Array.Empty<byte>();
        realm.Transactions.Run(() => recording = realm.Get<VoiceMessage>(id).Recording);
        return recording.Length == 0
            ? WebResponse.Fail(404)
            : new WebResponse(200, "audio/wav", () => new MemoryStream(recording), 0, recording.Length);
    }
}
