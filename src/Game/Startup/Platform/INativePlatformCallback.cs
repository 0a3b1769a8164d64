namespace Hufu.Game.Startup.Platform;

/// <summary>Takes the answers of an <see cref="INativePlatform"/>, on any thread.</summary>
public interface INativePlatformCallback
{
    /// <param name="error">Empty for success, "Continue" for a second step of the same login, "Not Supported", or what went wrong.</param>
    void onLoginComplete(string error);

    void onLogout();

    /// <param name="error">Empty when the platform has taken the payment.</param>
    void onPayComplete(string error);

    void onQuitComplete(bool quit);

    void onLoadDataComplete(string? result);
}
