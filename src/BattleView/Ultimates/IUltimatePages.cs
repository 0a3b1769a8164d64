namespace Hufu.BattleView;

/// <summary>What the show of an ultimate skill needs of the battle's pages.</summary>
public interface IUltimatePages
{
    /// <summary>The page of the fight and the signs over the legions.</summary>
    void ShowFight(bool isShown);

    void ShowSkip(bool isShown);

    /// <summary>Fades to black and tells when it is there.</summary>
    void ShowBlack(Action whenBlack);

    /// <summary>Takes the black away, at once or fading.</summary>
    void HideBlack(bool atOnce);

    void ShowBlackImmediately();
}
