using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>A legion in the list of a resource point's troops. Legions that the player founded have a different icon.</summary>
public sealed class ForceResourceTroopListLegion : ForceResourceLegion
{
    public Node LegionFlag;
    public Node MyLegionFlag;

    public override void Init(ForceResourceTroopClusterInfo legion, string position, string status)
    {
        base.Init(legion, position, status);
        MyLegionFlag.Active = legion.CreatedId == Player.PlayerId;
        LegionFlag.Active = !MyLegionFlag.Active;
    }
}
