namespace Hufu.Game.Startup.Platform;

/// <summary>
/// The platform that the game runs on, with its accounts, store and statistics. Results that take time are passed to the <see cref="INativePlatformCallback"/>, from any thread.
/// </summary>
public interface INativePlatform
{
    void setCallback(INativePlatformCallback callback);

    /// <summary>
    /// Returns the value with this name, for example the player's "uid" or the "PlatformId". Returns an empty text if there is no such value.
    /// </summary>
    string getData(string name);

    void setData(string name, string value);

    void loadData(string name, string parameter);

    /// <summary>Returns the text that the login server has to sign before this login. Empty if no signature is needed.</summary>
    string prepareLoginSignReq(bool auto, string type);

    /// <summary>Signs a player in. Afterwards, <see cref="getData"/> returns their "uid", "username" and "token".</summary>
    void login(bool auto, string type, string sign);

    /// <summary>Returns the text that the game server has to sign before this payment. Empty if no signature is needed.</summary>
    string preparePaySignReq(int id, int price, string description, string orderId, string notifyUrl);

    void pay(int id, int price, string description, string orderId, string notifyUrl, string sign);

    void onEvent(string name, string[] args);

    /// <summary>Asks the player whether to quit. Only used on platforms that set the value "hasQuit".</summary>
    void tryQuit();
}
