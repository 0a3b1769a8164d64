using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>The same; and if the player has risen by a level, he sees it.</summary>
public class SubmitSecondQuestActionSubmitN1 : TutorialActionSubmitQuest
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(base.Guide());
        if (Player.PlayerLevelUped)
            Pages.showPage(PAGE_LEVEL_UP);
    }
}
