namespace Hufu.Game.Core;

/// <summary>
/// Which addresses may say what runs here: nobody on the way can change what comes over an encrypted connection, and this machine needs no
/// protection from itself.
/// </summary>
public static class TrustedAddress
{
    public static bool IsTrusted(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback || BuildConfig.Instance.AllowPlainDownloads);
}
