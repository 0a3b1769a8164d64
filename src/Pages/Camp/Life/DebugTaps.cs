using Hufu.Engine;
using Hufu.Game.Debugging;
using Hufu.Game.Platform;

namespace Hufu.Pages.Camp;

/// <summary>Knows the developers' sign in the camp: a tap on an archer, then on a drummer, then on a sentry, with others in between if need be.</summary>
public sealed class DebugTaps : Component
{
    private static readonly string[] order = ["CampArcher", "CampDrum", "CampInfantry"];

    private int done;

    /// <param name="sound">That of the figure.</param>
    public void Note(string sound)
    {
        var place = Array.IndexOf(order, sound);
        if (place == 0)
            done = 1;
        else if (place == done)
            done++;
        if (done < order.Length)
            return;
        done = 0;
        if (RemoteConfig.Instance.EnableGm)
            DebugPanel.ShowPanel();
    }
}
