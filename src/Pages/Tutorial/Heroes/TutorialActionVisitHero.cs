using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Shows a text about the hero that the player is going to visit.</summary>
public sealed class TutorialActionVisitHero : TutorialActionDialog
{
    /// <summary>Whether the text is also shown while the player is in the mansion. If false, this step is skipped there.</summary>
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
