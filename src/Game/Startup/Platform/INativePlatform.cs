namespace Hufu.Game.Startup.Platform;

/// <summary>
/// The platform that the game runs on: its accounts, its store and its statistics. Answers that take time go to the
/// <see cref="INativePlatformCallback"/>, from any thread.
/// </summary>
public interface INativePlatform
{
    void setCallback(INativePlatformCallback callback);

    /// <summary>A datum of the platform or of this edition; empty when it isn't set.</summary>
    string getData(string name);

    void setData(string name, string value);

    void loadData(string name, string parameter);

    /// <summary>What the login server has to sign before this login; empty for nothing.</summary>
    string prepareLoginSignReq(bool auto, string type);

    /// <summary>Signs a player in; afterwards the data "uid", "username" and "token" tell who it is.</summary>
    void login(bool auto, string type, string sign);

    /// <summary>What the game server has to sign before this payment; empty for nothing.</summary>
    string preparePaySignReq(int id, int price, string description, string orderId, string notifyUrl);

    void pay(int id, int price, string description, string orderId, string notifyUrl, string sign);

    void onEvent(string name, string[] args);

    /// <summary>Asks the player whether to leave; only for platforms that set the datum "hasQuit".</summary>
    void tryQuit();
}
