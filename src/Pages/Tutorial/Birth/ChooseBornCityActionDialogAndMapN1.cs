using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// The step of the tutorial in which new players choose their country on a map. This version of the step shows a picture of the selected country and
/// a button to confirm the choice. If a country offers an award, that country is selected at first.
/// </summary>
public sealed class ChooseBornCityActionDialogAndMapN1 : BornCityMapStep
{
    private const float TintSeconds = 1;

    public Button CityConfirm;
    public Label CityConfirmText;

    /// <summary>Pictures of the countries. The name of each node is the country's id.</summary>
    public Node[] CityDetail;

    private int mSelectedCityId;
    private bool isConfirmed;

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        CityConfirm.Click.Set(() => isConfirmed = true);
    }

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        while (Player.ForceId == 0)
        {
            isConfirmed = false;
            var canChoose = false;
            LetChoose(true);
            yield return Wait.Until(() => IsAwardKnown);
            if (Chosen == null && Array.Find(States, region => region.ForceId == AwardForce) is { } favoured)
                Choose(favoured);
            yield return Wait.Until(() => isConfirmed);
            yield return Wait.For(Examine(mSelectedCityId, found => canChoose = found));
            if (!canChoose)
            {
                ShowError();
                continue;
            }

            LetChoose(false);
            Controller.QuadHint.Target = null;
            yield return Wait.For(Settle(mSelectedCityId));
        }

        CityObject.Active = false;
        yield return Wait.For(PlayAward());
        LookHome();
        yield return Wait.For(AwaitLand());
    }

    protected override void Select(ForceForceData force)
    {
        mSelectedCityId = force.Capital;
        CityConfirmText.Text = Util.Fill("LOC_TUTORIAL_CHOOSE_BORN_CONFIRM", Util._T(force.Name));
        foreach (var detail in CityDetail)
            detail.Active = detail.Name == $"{force.ID}";
        foreach (var region in States)
        {
            var isChosen = region.ForceId == force.ID;
            ColorTween.Begin(region.Background.Node, TintSeconds, isChosen ? region.BgColor : Color.White);
            ColorTween.Begin(region.Name.Node, TintSeconds, isChosen ? region.NameColor : Color.White);
        }

        Controller.QuadHint.Target = CityConfirm.Node.GetInChildren<Widget>();
    }
}
