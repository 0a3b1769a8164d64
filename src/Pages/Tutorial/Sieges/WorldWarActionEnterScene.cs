using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks whether the player wants to see the field, and leaves the page of the war either way.</summary>
public sealed class WorldWarActionEnterScene : WarPageStep
{
    public Button YesButton;
    public Button NoButton;
    public Node Choice;

    private bool? answer;

    protected override IEnumerator<Wait> Guide()
    {
        YesButton.Click.Set(() => answer = true);
        NoButton.Click.Set(() => answer = false);
        answer = null;
        Choice.Active = true;
        IsPatient = true;
        yield return Wait.Until(() => answer != null);
        Choice.Active = false;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        yield return Clouds(areClosed: false);
        IsBroken = true;
        if (answer == true)
        {
            SiegeEntry.EnterSimulated();
            yield break;
        }

        // The servers' own list takes the guide's war away again.
        WorldData.Instance.FakeWorldWar = false;
        NetHelper.reqWorldWar();
    }
}
