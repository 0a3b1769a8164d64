namespace Hufu.BattleView;

/// <summary>Functions of the battle's pages that are needed while an ultimate skill is shown.</summary>
public interface IUltimatePages
{
    /// <summary>Shows or hides the page of the fight and the signs above the legions.</summary>
    void ShowFight(bool isShown);

    void ShowSkip(bool isShown);

    /// <summary>Fades to black, and calls back when the screen is black.</summary>
    void ShowBlack(Action whenBlack);

    /// <summary>Removes the black screen, either immediately or by fading.</summary>
    void HideBlack(bool atOnce);

    void ShowBlackImmediately();
}
