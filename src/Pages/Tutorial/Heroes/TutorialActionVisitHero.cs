using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Shows a text about the hero that the player is going to visit.</summary>
public sealed class TutorialActionVisitHero : TutorialActionDialog
{
    /// <summary>Set this if the step takes place inside the mansion. Otherwise its text isn't shown while the player is there.</summary>
    public bool IsInMansion { get; set; }

    public override void Show()
    {
        if (!IsInMansion && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CITY_MANSION))
        {
            Done = true;
            return;
        }

        HeroId = Util.GetTutorialVisitHero();
        base.Show();
    }
}
