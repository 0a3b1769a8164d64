using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Tutorial step in which the player collects their first salary by clicking a button. This salary button is only shown during this step. It appears
/// where the page normally has the button for court offices. The button for court offices is hidden until the step ends.
/// </summary>
public sealed class ChangeTitleGetSalaryN1 : GuideStep
{
    /// <summary>Value that is sent to the server when the player has completed this step. It tells the server to pay the salary.</summary>
    private const int Salary = 10090;

    public Button GetSalaryBtn;

    protected override IEnumerator<Wait> Guide()
    {
        const string offices = DATA_CITY_HALL_TITLE_RANK_APPLYING_BONUS_BTN;
        yield return Wait.Until(() => IsThere(TitleWay.RankPage, offices));
        var covered = TutorialSystem.Instance.GetData(TitleWay.RankPage, offices)!;
        GetSalaryBtn.Node.Position = covered.Position;
        GetSalaryBtn.Node.Active = true;
        covered.Active = false;
        try
        {
            yield return Said();
            var isTaken = false;
            GetSalaryBtn.Click.Set(() => isTaken = true);
            Point(GetSalaryBtn.Node);
            yield return Wait.Until(() => isTaken);
            LetGo();
            GetSalaryBtn.Node.Active = false;
            yield return Report(Salary);
        }
        finally
        {
            covered.Alive()?.Active = true;
        }
    }
}
