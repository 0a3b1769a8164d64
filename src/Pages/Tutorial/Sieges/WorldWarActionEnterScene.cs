using Hufu.Engine;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Takes the player from the page of the war into the siege. Before that, the guide asks whether the player has led a siege before. The answer has no
/// effect.
/// </summary>
public sealed class WorldWarActionEnterScene : WarPageStep
{
    public Button YesButton;
    public Button NoButton;
    public Widget Choice;

    protected override IEnumerator<Wait> Guide()
    {
        YesButton.Click.Set(Hush);
        NoButton.Click.Set(Hush);
        Choice.Node.Active = true;
        Controller.BlackPage.Node.Active = true;
        Controller.BlackPage.LeaveClear(Choice);
        yield return Said();
        Choice.Node.Active = false;
        Controller.BlackPage.Node.Active = false;
        IsPatient = true;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        IsBroken = true;
        SiegeEntry.EnterSimulated();

        // Remove the clouds. The loading screen covers them now.
        UILoadingCloud.Instance?.Hide(null);
    }
}
