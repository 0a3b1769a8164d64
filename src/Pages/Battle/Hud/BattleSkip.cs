using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// The button that ends a fight at once, with a victory. The button unlocks when the countdown is over and the player's side is much stronger than
/// the enemy. After that, the button stays unlocked.
/// </summary>
public sealed class BattleSkip : Component
{
    public Label Countdown;
    public Sprite Icon;

    /// <summary>Explains when the battle can be skipped. Hidden while the player's side is strong enough to skip it.</summary>
    public Node Condition;

    private GamePlay battle;

    public bool IsAllowed { get; private set; }

    private float SecondsLeft => GameBattleConfig.BATTLE_SKIP_CD - battle.Fight.Time;

    public void Init(GamePlay root)
    {
        battle = root;
        Events.Of(Node).Click.Set(OnClickSkip);
    }

    protected override void OnUpdate()
    {
        var legions = battle.Fight.Legions;
        var isFarStronger =
            GetTotalLegionHealth(legions.MyLegions) >= GetTotalLegionHealth(legions.OpponentLegions) * GameBattleConfig.BATTLE_SKIP_SOLDIERS_DELTA_TIMES;
        Condition.Active = !isFarStronger;
        Icon.Node.Active = !(Countdown.Node.Active = SecondsLeft > 0);
        if (SecondsLeft > 0)
        {
            Countdown.SetNumber((int)SecondsLeft);
        }
        else if (isFarStronger)
        {
            Icon.SpriteName = "BattleSkipButtonEnabled";
            IsAllowed = true;
            Enabled = false;
        }
    }

    private static float GetTotalLegionHealth(List<LegionControllerBase> legions)
    {
        var sum = 0f;
        foreach (var legion in legions)
            sum += legion.IsAlive ? legion.TotalHealth : 0;
        return sum;
    }

    private void OnClickSkip()
    {
        if (IsAllowed)
            battle.Skip();
        else if (SecondsLeft <= 0)
            Tip.Say("LOC_NOT_ALLOW_SKIP_BATTLE");
    }
}
