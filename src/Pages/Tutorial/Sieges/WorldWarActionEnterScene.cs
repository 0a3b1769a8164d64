using Hufu.Engine;
using Hufu.Game.Sieges;

namespace Hufu.Pages.Tutorial;

/// <summary>From the page of the war to its field, behind clouds. Who didn't want to see it was asked before the lesson.</summary>
public sealed class WorldWarActionEnterScene : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        yield return Clouds(areClosed: false);
        IsBroken = true;
        SiegeEntry.EnterSimulated();
    }
}
