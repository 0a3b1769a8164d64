using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Shows a legion's founder, members, soldiers, position and status. The legion is at a resource point that countries fight for.</summary>
public class ForceResourceLegion : Component
{
    public Node[] Members;
    public Label CreaterName;
    public Label Soldiers;
    public Label Position;
    public Label Status;

    public virtual void Init(ForceResourceTroopClusterInfo legion, string position, string status)
    {
        for (var i = 0; i < Members.Length; i++)
            Members[i].Active = legion.Member.ElementAtOrDefault(i) != 0;
        CreaterName.Text = Util.Fill("LOC_UI_COMMON_SBS_LEGION", Util.GetNickName(legion.CreaterName));
        Soldiers.Text = $"{legion.CurrentSoldiers}";
        Position.Text = position;
        Status.Text = status;
    }
}
