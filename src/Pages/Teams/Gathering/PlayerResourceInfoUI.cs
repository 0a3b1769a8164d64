/*
 * Supplies GatherersPage with the teams, heading and work figures of a point from the player's own
 * data, and redraws the list when that data changes.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>The teams that gather at one of the player's own resource points.</summary>
public sealed class PlayerResourceInfoUI : GatherersPage
{
    /// <summary>
    /// A missing point or missing details give an empty list, so the page shows its empty tip.
    /// </summary>
    protected override IReadOnlyList<ResourceDetailInfo> Teams => Point?.DetailInfo?.DetailInfo ?? [];

    protected override (ResourceType Type, string Place) Subject =>
        Point is { Info: var info } ? ((ResourceType)info.Type, Util.GetResourcePosition((int)info.PosId)) : default;

    private LocalPlayerResourceData? Point => Player.GetResourceByUid(ResourceId);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnResourceDetailChanged, points =>
        {
            if (points.Contains(ResourceId))
                UpdateInfo();
        });
        on.Hear(Player.OnResourceChanged, UpdateInfo);
        UpdateInfo();
    }

    /// <summary>
    /// Point exists here, because the team comes from Teams, which is empty without a point.
    /// </summary>
    protected override TeamExploitParamData WorkOf(ResourceDetailInfo team) => Point!.WorkOf(team);

    protected override void AskForTeams() => NetHelper.reqResourceDetailInfo(ResourceId);
}
