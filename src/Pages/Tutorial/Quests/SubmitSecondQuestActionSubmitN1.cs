using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Hands the second quest in. If the player has gained a level, the guide shows it.</summary>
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
