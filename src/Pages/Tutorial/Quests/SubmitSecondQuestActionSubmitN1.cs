using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player hands in the second quest. If the player reaches a new level, the level-up page opens afterwards.</summary>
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
