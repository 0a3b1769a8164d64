using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Battle;

/// <summary>
/// Explains with pictures which kinds of soldiers are strong against which others. Starts with the kinds that take part in this battle.
/// </summary>
public sealed class TutorialBattleSoldierTypePageAction : BattleLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        ShowWhoIsThere();
        yield return Read(Book);
    }

    /// <summary>
    /// Sets which type of soldier each card explains. The types that fight in this battle come first. If there are more cards, they explain other
    /// types.
    /// </summary>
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
