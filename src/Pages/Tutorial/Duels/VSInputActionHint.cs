using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Explains duels with a picture. When the player closes the picture, the heroes charge, and the player fights without further help.
/// </summary>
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
