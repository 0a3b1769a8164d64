namespace Hufu.BattleView;

/// <summary>Shows and hides the pages of a battle while the animation of an ultimate skill plays.</summary>
public interface IUltimatePages
{
    /// <summary>Shows or hides the page of the fight, and the signs above the legions.</summary>
    void ShowFight(bool isShown);

    void ShowSkip(bool isShown);

    /// <summary>Fades the screen to black, and then calls <paramref name="whenBlack"/>.</summary>
    void ShowBlack(Action whenBlack);

    /// <summary>Makes the battle visible again after the screen was black.</summary>
    /// <param name="atOnce">Whether this happens immediately, instead of by fading.</param>
    void HideBlack(bool atOnce);

    void ShowBlackImmediately();
}
