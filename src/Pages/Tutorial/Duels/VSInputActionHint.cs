using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains a duel with a picture. When that is closed the heroes charge, and the player fights alone.</summary>
public sealed class VSInputActionHint : DuelLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Read(Book);
        LetThemCharge();
        IsBroken = true;
    }
}
