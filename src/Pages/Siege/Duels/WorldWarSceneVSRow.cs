using NetMsg;

namespace Hufu.Pages.Siege;

/// <summary>One duel of a siege: the two heroes, the winner, and buttons to watch it.</summary>
public sealed class WorldWarSceneVSRow : Component
{
    public WorldWarSceneVSHero Force1Hero;
    public WorldWarSceneVSHero Force2Hero;
    public Button ReplayButton;

    /// <summary>
    /// Shown if this duel is taking place now or is the next one. Opens the page that counts down to the duel and lets the player join or watch it.
    /// </summary>
    public Button LiveButton;

    public static bool HasFirstWon(VSBattleBeginAck duel) => duel.Result?.Player1Victory == 1;

    public void Show(VSBattleBeginAck duel, bool isFinished, bool isCurrent)
    {
        Force1Hero.Init(duel.Players[0], isOwn: War.IsAttackForce, isFinished ? HasFirstWon(duel) : null);
        Force2Hero.Init(duel.Players[1], isOwn: !War.IsAttackForce, isFinished ? !HasFirstWon(duel) : null);
        ReplayButton.Node.Active = isFinished && duel.BattleId != 0;
        LiveButton.Node.Active = isCurrent;
        LiveButton.Text = Util._T(WorldData.Instance.WorldWarSceneVS.CdTime > 0 ? "LOC_UI_SIEGE_DUEL_NEXT" : "LOC_UI_SIEGE_DUEL_LIVE");
    }
}
