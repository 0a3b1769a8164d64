namespace Hufu.Game.Net;

/// <summary>The login flow, as <see cref="NetRestoreManager"/> needs it when a link is lost.</summary>
public interface IWayBack
{
    /// <summary>Through the login scene back into the game, without questions.</summary>
    void BackToEnterGame();

    /// <param name="force">Also while a level is being loaded.</param>
    void BackToLoginUI(bool force);
}
