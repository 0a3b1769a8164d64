using System.Globalization;
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>Somebody speaks to the player, line by line. Each stays until a slow reader has read it; a tap asks for the next one sooner.</summary>
public class TutorialActionDialog : TutorialActionBase
{
    /// <summary>A tap sooner than this after the last one is one too many.</summary>
    private const double LeastSeconds = 0.3;

    private int index;
    private bool isEnded;
    private double clickedAt;
    private GameTask? passing;

    /// <summary>Keys of the lines.</summary>
    public string[] Dialog { get; set; } = [];

    /// <summary>Who speaks each line; "hero" stands for the one of <see cref="HeroId"/>.</summary>
    public string[] Paint { get; set; } = [];

    public int HeroId { get; set; }

    /// <summary>Each country has its own lines: the keys end with its number.</summary>
    public bool IsByForce { get; set; }

    /// <summary>The present line has to be read, or tapped away: nothing else leads on from it.</summary>
    protected virtual bool IsAsking => true;

    /// <summary>No line passes by itself: a tap that came too late would hit what lies below.</summary>
    protected virtual bool AwaitsTap => false;

    /// <summary>The guide leads on by itself, and the player can read the present line meanwhile: it stays beyond the step.</summary>
    protected virtual bool IsOnTheWay => false;

    protected bool IsLastLine => index + 1 >= Dialog.Length;

    public override void Show()
    {
        isEnded = false;
        Done = Dialog.Length == 0;
        if (Done)
            return;
        index = 0;
        clickedAt = Time.RealNow;
        Controller.DialogObject.ShowOrHide(true);
        SetDialog();

        // It may speak again.
        Events.Of(Controller.ColliderObject).Click.Remove(OnClickTip);
        Events.Of(Controller.ColliderObject).Click.Add(OnClickTip);
    }

    public override void Hide()
    {
        passing?.Stop();
        Events.Of(Controller.ColliderObject).Click.Remove(OnClickTip);
        if (!IsOnTheWay)
            Controller.DialogObject.ShowOrHide(false);
    }

    /// <summary>A line makes room, like a talk.</summary>
    public override bool GoBack()
    {
        if (!Controller.DialogObject.Node.ActiveInTree)
            return false;
        if (Controller.DialogObject.AwaitsReader)
            OnClickTip(Controller.ColliderObject);
        else
            DialogEnd();
        return true;
    }

    /// <summary>Shows the present line.</summary>
    protected void SetDialog()
    {
        if (index >= Dialog.Length)
            return;
        var key = IsByForce ? string.Create(CultureInfo.InvariantCulture, $"{Dialog[index]}_FORCE_{Player.ForceId}") : Dialog[index];
        var speaker = Paint[index] == "hero" ? string.Create(CultureInfo.InvariantCulture, $"hero{HeroId}") : Paint[index];
        Controller.DialogObject.SetDialog(ReplaceWithSpecifiedName(Util._T(key)), speaker);
        Controller.DialogObject.IsAsking = IsAsking;
        Controller.DialogObject.IsAwaitingTap = AwaitsTap;
        passing?.Stop();
        if (!AwaitsTap)
            passing = StartTask(Pass());
    }

    /// <summary>The last line has been read.</summary>
    protected virtual void DialogEnd()
    {
        if (TutorialTracks.IsSecondKorean && TutorialSystem.Instance.CurrentId == TutorialTracks.End)
            LeaveHall();
        Done = true;
    }

    protected virtual string ReplaceWithSpecifiedName(string text) => TutorialNames.Fill(text, HeroId);

    /// <summary>A line that goes with what the player does needs no end of its own.</summary>
    private IEnumerator<Wait> Pass()
    {
        yield return Wait.Until(() => IsAsking && Controller.DialogObject.IsRead);
        if (Controller.DialogObject.Node.Active)
            OnClickTip(Controller.ColliderObject);
    }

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
        if (!IsLastLine)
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
