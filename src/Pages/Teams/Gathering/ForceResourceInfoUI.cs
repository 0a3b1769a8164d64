/*
 * Supplies GatherersPage with the teams, the title and the server request for one resource point.
 * The data is read from WorldData each time, so the change event only has to trigger a redraw.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Lists the player's teams at a resource point that countries fight for. The page closes when the last team has left.</summary>
public sealed class ForceResourceInfoUI : GatherersPage
{
    protected override IReadOnlyList<ResourceDetailInfo> Teams => Point?.DetailInfo?.DetailInfo ?? [];

    protected override (ResourceType Type, string Place) Subject =>
        Point is { Info: var info, Place: { } place } ? ((ResourceType)info.Type, Util.GetForceResourcePosition(place.Path)) : default;

    private LocalForceResourceData? Point => WorldData.Instance.GetResourceByUid(ResourceId);

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnResourceDetailChanged, points =>
        {
            if (!points.Contains(ResourceId))
                return;
            UpdateInfo();
            // Checked only after a change event, so a list that is still empty on opening doesn't
            // close the page.
            if (Teams.Count == 0)
                Leave();
        });
        UpdateInfo();
    }

    /// <summary>
    /// Point can't be null for a team taken from Teams, which is empty without a point.
    /// </summary>
    protected override TeamExploitParamData WorkOf(ResourceDetailInfo team) => Point!.WorkOf(team);

    protected override void AskForTeams() => NetHelper.reqForceResourceDetailInfo(ResourceId);
}
