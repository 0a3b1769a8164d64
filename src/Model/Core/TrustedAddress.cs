namespace Hufu.Game.Core;

/// <summary>
/// Decides which addresses may send content and settings: those with an encrypted connection, because nobody can change the data on its way, and
/// those on this machine.
/// </summary>
public static class TrustedAddress
{
    public static bool IsTrusted(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback || BuildConfig.Instance.AllowPlainDownloads);
}
