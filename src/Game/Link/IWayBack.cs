namespace Hufu.Game.Net;

/// <summary>The part of the login flow that <see cref="NetRestoreManager"/> uses after a connection loss.</summary>
public interface IWayBack
{
    /// <summary>Opens the login scene, which then enters the game again automatically.</summary>
    void BackToEnterGame();

    /// <summary>Returns to the login screen.</summary>
    /// <param name="force">Whether to interrupt a level that is loading.</param>
    void BackToLoginUI(bool force);
}
