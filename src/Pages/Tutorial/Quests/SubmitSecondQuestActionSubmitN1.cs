using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player hands in the second quest. If they have reached a new level, the page about it opens afterwards.</summary>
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
