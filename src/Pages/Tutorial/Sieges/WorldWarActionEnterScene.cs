using Hufu.Engine;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks the player whether they have ever led a siege. Whatever they answer, the tutorial's siege then starts.</summary>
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
