using System.Globalization;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>Shows a dialog. Each tap shows the next line.</summary>
public class TutorialActionDialog : TutorialActionBase
{
    /// <summary>Minimum number of seconds between two taps. Taps that come earlier are ignored.</summary>
    private const double LeastSeconds = 0.7;

    private int index;
    private bool isEnded;
    private double clickedAt;

    /// <summary>Localization keys of the lines.</summary>
    public string[] Dialog { get; set; } = [];

    /// <summary>
    /// The speaker of each line, for example "player", or "hero12" for the hero with id 12. If "hero" has no number, the id is <see cref="HeroId"/>.
    /// </summary>
    public string[] Paint { get; set; } = [];

    public int HeroId { get; set; }

    /// <summary>Whether each country has its own lines, whose keys end with the country's number.</summary>
    public bool IsByForce { get; set; }

    /// <summary>Whether a tap shows the next line. Otherwise the first line stays until the step hides it.</summary>
    protected virtual bool GoesOnByTap => true;

    public override void Show()
    {
        isEnded = false;
        Done = Dialog.Length == 0;
        if (Done)
            return;
        index = 0;
        clickedAt = Time.RealNow;
        Controller.DialogObject.ShowOrHide(true);
        Controller.DialogObject.Next.Active = GoesOnByTap;
        SetDialog();

        // A step can show its dialog several times. Remove the handler left from the last time, so that it isn't registered twice.
        Events.Of(Controller.ColliderObject).Click.Remove(OnClickTip);
        if (GoesOnByTap)
            Events.Of(Controller.ColliderObject).Click.Add(OnClickTip);
    }

    public override void Hide()
    {
        Events.Of(Controller.ColliderObject).Click.Remove(OnClickTip);
        Controller.DialogObject.ShowOrHide(false);
    }

    /// <summary>Shows the current line.</summary>
    protected void SetDialog()
    {
        if (index >= Dialog.Length)
            return;
        var key = IsByForce ? string.Create(CultureInfo.InvariantCulture, $"{Dialog[index]}_FORCE_{Player.ForceId}") : Dialog[index];
        var speaker = Paint[index] == "hero" ? string.Create(CultureInfo.InvariantCulture, $"hero{HeroId}") : Paint[index];
        Controller.DialogObject.SetDialog(ReplaceWithSpecifiedName(Util._T(key)), speaker);
    }

    /// <summary>Called after the last line has been read.</summary>
    protected virtual void DialogEnd()
    {
        if (TutorialTracks.IsSecondKorean && TutorialSystem.Instance.CurrentId == TutorialTracks.End)
            LeaveHall();
        Done = true;
    }

    protected virtual string ReplaceWithSpecifiedName(string text) => TutorialNames.Fill(text, HeroId);

    private static void LeaveHall()
    {
        var pages = MenuManager.Instance;
        pages.hidePage(Const.Menu.PAGE_CITY_CITY_HALL);
        if (!pages.isPageShowed(Const.Menu.PAGE_MAIN) && !pages.isPageShowed(Const.Menu.PAGE_CITY))
            CityController.Instance?.BackToCity();
    }

    private void OnClickTip(Node obj)
    {
        if (Time.RealNow - clickedAt <= LeastSeconds)
            return;
        clickedAt = Time.RealNow;
        if (index + 1 < Dialog.Length)
        {
            index++;
            SetDialog();
        }
        else if (!isEnded)
        {
            isEnded = true;
            DialogEnd();
        }
    }
}
