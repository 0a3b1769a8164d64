using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Shows the player a page with the rules of duels. The heroes don't charge at each other until the next step of the tutorial.</summary>
public sealed class VSInputActionHintN1 : DuelLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Read(Book);
    }
}
