using Hufu.Engine;
using Hufu.Game.Debugging;
using Hufu.Game.Platform;

namespace Hufu.Pages.Camp;

/// <summary>
/// Opens the debug panel after the player has clicked an archer, a drummer and a sentry of the camp, in this order. Other clicks in between are
/// ignored.
/// </summary>
public sealed class DebugTaps : Component
{
    private static readonly string[] order = ["CampArcher", "CampDrum", "CampInfantry"];

    private int done;

    /// <summary>Records that the player has clicked a figure in the camp.</summary>
    /// <param name="sound">Name of the sound that the figure makes. Each kind of figure has its own sound, so the name tells which kind was
    /// clicked.</param>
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
