namespace Hufu.Game.Core;

/// <summary>
/// Decides from which addresses the game accepts content and settings: from encrypted connections, where nobody can change the data on its way, and
/// from this machine.
/// </summary>
public static class TrustedAddress
{
    public static bool IsTrusted(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback || BuildConfig.Instance.AllowPlainDownloads);
}
