using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Speaks about the hero who is to be visited, unless the player is with him already.</summary>
public sealed class TutorialActionVisitHero : TutorialActionDialog
{
    /// <summary>The lines belong into the mansion.</summary>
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
