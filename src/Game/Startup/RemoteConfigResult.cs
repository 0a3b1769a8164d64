/*
 * Gets the configuration text and applies it in two steps. The coroutine WaitRemoteConfig fills
 * the result with content or an error, and prefers a RemoteConfig.json that comes with the program
 * to a download. TryUse then parses the content and sets up logging from it. Let the coroutine
 * finish before calling TryUse, which takes a null error to mean that there is content.
 */
using System.Globalization;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup;

/// <summary>An attempt to download the remote configuration and to apply it.</summary>
internal sealed class RemoteConfigResult
{
    private const double Timeout = 5;

    /// <summary>The error message, or null.</summary>
    public string? error { get; private set; }

    public string? content { get; private set; }

    /// <summary>Whether the request was refused because the address isn't trusted. In that case, it is useless to try again.</summary>
    public bool IsRefused { get; private set; }

    public static IEnumerator<Wait> WaitRemoteConfig(RemoteConfigResult result)
    {
        result.content = StreamingAssets.GetTextAssetsString("RemoteConfig.json");
        if (result.content != null)
            yield break;
        result.IsRefused = !TrustedAddress.IsTrusted(RemoteConfig.Url);
        if (result.IsRefused)
        {
            result.error = $"The configuration's address '{RemoteConfig.Url}' is not encrypted";
            yield break;
        }

        var now = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        // The time makes the address differ from second to second, so a cache that goes by the
        // address doesn't return an older answer.
        var request = WebRequest.Get(string.Create(CultureInfo.InvariantCulture, $"{RemoteConfig.Url}?code={BuildConfig.Instance.BuildCode}&t={now}"));
        request.TimeoutSeconds = Timeout;
        yield return Wait.For(request.Send());
        // Status 200 can still come with an error, whose text is then used. A status such as 404
        // gives "Http Error 404".
        if (request is { Status: 200, Error: null })
            result.content = request.Text;
        else
            result.error = request.Status is 0 or 200 ? request.Error : $"Http Error {request.Status}";
    }

    public bool TryUse()
    {
        if (error != null)
            return false;
        // Content that can't be parsed becomes an ordinary error, so the caller handles it like a
        // failed download.
        try
        {
            RemoteConfig.InitFromJson(content!);
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidOperationException)
        {
            Log.Error(fault);
            error = "Parse RemoteConfig error";
            return false;
        }

        // These settings come from the configuration that was just parsed, so they must follow
        // InitFromJson.
        LogSystem.AskForDetails(RemoteConfig.Instance.GetBool(RemoteConfigNames.ENABLE_DETAIL_LOG, false));
        NetLogger.LoadRemoteConfig(RemoteConfig.Instance.GetInt);
        return true;
    }
}
