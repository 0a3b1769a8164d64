using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// The shortest version of the step in which new players choose their country. It shows some pictures and then three banners to choose from.
/// </summary>
public sealed class ChooseBornCityActionDialogAndMapN2 : BornCityStep
{
    private const int FirstForce = 3;

    /// <summary>Pictures that are shown one after the other. On the last one, the player chooses a country by tapping its banner.</summary>
    public Image[] Dialogs;

    /// <summary>Buttons for the next picture, one on each picture except the last. A tap anywhere has the same effect.</summary>
    public Button[] GoOn;

    /// <summary>The banners of the countries that the player can choose. The name of each banner's node must be the id of its country.</summary>
    public Button[] Forces;

    private int index;
    private int wish;

    public override void Init(TutorialControllerBase controller)
    {
        base.Init(controller);
        foreach (var picture in Dialogs[..^1])
            Events.Of(picture).Click.Set(ShowNext);
        foreach (var button in GoOn)
            button.Click.Set(ShowNext);
        foreach (var banner in Forces)
            banner.Click.Set(() => AskForForce(banner.Node.Name));
        index = 0;
        ShowPicture();
    }

    public override void Hide()
    {
        base.Hide();
        Controller.FingerObject.Active = false;
        foreach (var picture in Dialogs)
            picture.Node.Active = false;
    }

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        while (Player.ForceId == 0)
        {
            wish = 0;
            var canChoose = false;
            yield return Wait.Until(() => wish != 0);
            yield return Wait.For(Examine(wish, found => canChoose = found));
            if (canChoose)
                yield return Wait.For(Settle(wish));
        }

        LookHome();
        yield return Wait.For(AwaitLand());
        Pages.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);
        Guiding.Tell(Const.Menu.PAGE_MAIN, Const.TutorialGuide.EVENT_MAIN_CLICK_CAMP_BUTTON);
        if (WorldManager.Player is { IsMoving: true, IsPause: false } figure)
            figure.Pause();
        var isInCamp = false;
        Util.EnterCamp(() => isInCamp = true);
        yield return Wait.Until(() => isInCamp);
    }

    private void ShowNext()
    {
        index++;
        ShowPicture();
    }

    private void ShowPicture()
    {
        foreach (var (place, picture) in Dialogs.Index())
            picture.Node.Active = place == index;
        if (index == Dialogs.Length - 1)
            Controller.PointAt(Forces[0].Node);
    }

    private void AskForForce(string forceId)
    {
        var force = ForceForceTable.Instance.findById(forceId is "5" or "6" ? forceId[0] - '0' : FirstForce);
        if (force == null)
            return;
        MenuHelper.Confirm(Util.Fill("LOC_TUTORIAL_CHOOSE_BORN_CITY_SEL_RECOMMEND_1", Util._T(force.Name)), () => wish = force.Capital);
    }
}
