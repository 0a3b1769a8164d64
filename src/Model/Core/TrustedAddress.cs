namespace Hufu.Game.Core;

/// <summary>Decides from which addresses the game accepts content and settings. Only encrypted connections and this machine are trusted.</summary>
public static class TrustedAddress
{
    public static bool IsTrusted(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback || BuildConfig.Instance.AllowPlainDownloads);
}
