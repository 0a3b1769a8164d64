using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Battle;

/// <summary>Explains with pictures which soldiers counter which.</summary>
public sealed class TutorialBattleSoldierTypePageAction : BattleLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Read(Book);
    }
}
