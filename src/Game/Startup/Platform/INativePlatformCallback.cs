namespace Hufu.Game.Startup.Platform;

/// <summary>Receives the results of an <see cref="INativePlatform"/>, on any thread.</summary>
public interface INativePlatformCallback
{
    /// <param name="error">Empty after success, "Continue" if the login needs a second step, "Not Supported", or an error message.</param>
    void onLoginComplete(string error);

    void onLogout();

    /// <param name="error">Empty if the platform has accepted the payment.</param>
    void onPayComplete(string error);

    void onQuitComplete(bool quit);

    void onLoadDataComplete(string? result);
}
