using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>The player charges, which ends the lesson.</summary>
public sealed class TutorialEndSoldierTypeAction : BattleLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(FormationPage, DATA_BATTLE_UI_FORMATION_START_BTN, EVENT_BATTLE_UI_FORMATION_CLICK_START_BTN);
        Hurry();
        Leave();
    }

    /// <summary>Who of the player's men is best against the enemy's leader is named, if anybody is.</summary>
    protected override string ReplaceWithSpecifiedName(string text)
    {
        var legions = Battle.Fight.Legions;
        var enemy = legions.OpponentLegions[0].SoldiersOfLegion;
        var own = legions.MyLegions.Select(static legion => legion.SoldiersOfLegion).MaxBy(kind => Counters.Bonus(kind, enemy));
        var bonus = Counters.Bonus(own, enemy);
        return bonus > 0 ? Util.Fill("LOC_GUIDE_COUNTERS_ADVANTAGE", Counters.NameOf(own), Wording.Within(Counters.NameOf(enemy)), bonus) : text;
    }
}
