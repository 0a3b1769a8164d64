using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>One duel of a siege: the two heroes, who has won, and the way to see it.</summary>
public sealed class WorldWarSceneVSRow : Component
{
    public WorldWarSceneVSHero Force1Hero;
    public WorldWarSceneVSHero Force2Hero;
    public Button ReplayButton;
    public Button LiveButton;

    public static bool HasFirstWon(VSBattleBeginAck duel) => duel.Result?.Player1Victory == 1;

    public void Show(VSBattleBeginAck duel, bool isFinished, bool isCurrent)
    {
        Force1Hero.Init(duel.Players[0], isOwn: War.IsAttackForce, isFinished ? HasFirstWon(duel) : null);
        Force2Hero.Init(duel.Players[1], isOwn: !War.IsAttackForce, isFinished ? !HasFirstWon(duel) : null);
        (ReplayButton.Node.Active, LiveButton.Node.Active) = (isFinished && duel.BattleId != 0, isCurrent);
    }
}
