using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Battle;

/// <summary>Explains with pictures which soldiers counter which, starting with the kinds present in this battle.</summary>
public sealed class TutorialBattleSoldierTypePageAction : BattleLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        ShowWhoIsThere();
        yield return Read(Book);
    }

    /// <summary>Shows the kinds present in this battle. If there are too few, the kinds set in the layout fill the remaining cards.</summary>
    private void ShowWhoIsThere()
    {
        var cards = Book.Node.AllBelow<CounterCard>(includeInactive: true);
        var legions = Battle.Fight.Legions;
        var present = legions.MyLegions.Concat(legions.OpponentLegions).Select(static legion => legion.SoldiersOfLegion);
        var kinds = present.Concat(cards.Select(static card => card.Kind)).Distinct().ToList();
        foreach (var (card, kind) in cards.Zip(kinds))
            card.Kind = kind;
    }
}
