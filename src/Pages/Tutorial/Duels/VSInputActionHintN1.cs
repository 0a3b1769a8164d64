using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains duels with a picture. The heroes don't charge until the next step.</summary>
public sealed class VSInputActionHintN1 : DuelLesson
{
    public GuideBook Book;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Read(Book);
    }
}
