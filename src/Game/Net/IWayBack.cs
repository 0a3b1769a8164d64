namespace Hufu.Game.Net;

/// <summary>What <see cref="NetRestoreManager"/> needs of the rest of the game when a link is lost: notices, and the way back in.</summary>
public interface IWayBack
{
    bool IsLoadingLevel { get; }

    /// <summary>The load of a level stands still until messages come, so it can be left.</summary>
    bool IsWaitingNet { get; }

    void HideWaiting();

    /// <summary>Shows the text in place of any notice before it; the call runs when the player confirms.</summary>
    void ShowNotice(string textKey, Action confirmed);

    /// <summary>Through the login scene back into the game, without questions.</summary>
    void BackToEnterGame();

    /// <param name="force">Also while a level is being loaded.</param>
    void BackToLogin(bool force);
}
