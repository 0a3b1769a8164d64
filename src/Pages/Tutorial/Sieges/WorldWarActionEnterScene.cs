using Hufu.Engine;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>From the page of the war to its field, behind clouds. Who didn't want to see it was asked before the lesson.</summary>
public sealed class WorldWarActionEnterScene : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        IsBroken = true;
        SiegeEntry.EnterSimulated();

        // The loading screen burns the clouds away, and they part behind it.
        UILoadingCloud.Instance?.Hide(null);
    }
}
