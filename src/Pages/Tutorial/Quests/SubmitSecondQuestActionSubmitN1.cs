using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>The same; and if the player has risen by a level, they see it.</summary>
public class SubmitSecondQuestActionSubmitN1 : TutorialActionSubmitQuest
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Wait.For(base.Guide());
        yield return Uncovered();
        if (Player.PlayerLevelUped)
            MenuHelper.ShowLevelUp();
    }
}
