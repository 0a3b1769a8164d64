/*
 * Draws one team row from the local player data. Init stores the index and shows the heroes, then
 * calls RefreshInfo for soldiers and load, which calls UpdateInfo for position, status and icons.
 * Later, OnUpdate repeats only UpdateInfo, so a change in the number of soldiers needs another
 * call of RefreshInfo.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// A row that shows a team and the maximum load it can carry. Used by pages written in Lua, which include this row as the part "team-load".
/// </summary>
public sealed class PlayerResourceChooseTeam : Component
{
    public TeamInfoIcon[] TeamIcons;
    public Label Position;
    public Label Status;
    public Label Soldiers;
    public Label Carry;
    public Label TeamIndex;
    public Sprite IconBackground;
    public Sprite Icon;
    public Node SelectedFrame;
    public Node HintNode;
    public Node RecoverButton;

    private Beat beat;

    public int Index { get; private set; }

    public bool Selected
    {
        get => SelectedFrame.Active;
        set => SelectedFrame.Active = value;
    }

    /// <summary>
    /// Looked up again on each read, so the row follows the player data. Null while no player data
    /// exists, and the readers here then fall back to 0 or skip their work.
    /// </summary>
    public LocalTeamInfo? TeamInfo => PlayerData.Instance?.GetTeamInfoById(Index);

    public void Init(int index)
    {
        Index = index;
        TeamIndex.Text = $"{index + 1}";
        if (TeamInfo is { } team)
        {
            for (var place = 0; place < TeamIcons.Length; place++)
                TeamIcons[place].Init(team.Team[place], TeamLook.Share(team.CurrentSoldiers[place], team.TotalSoldiers[place]));
        }

        RefreshInfo();
    }

    public void RefreshInfo()
    {
        var current = TeamInfo?.GetCurrentSoldier() ?? 0;
        var total = TeamInfo?.GetTotalSoldier() ?? 0;
        Soldiers.Text = total < 1 ? "" : $"{current}/{total}";
        // The load depends on the current soldiers, not on the total. A team with a total below 1
        // gets 0 without a look at the table.
        updateCarraySpeedUI(total < 1 ? 0 : (int)ResourcePlayerGenerateTable.Instance.random().Max(new ResourceNumberExpressionData { Soldier = current }));
        UpdateInfo();
    }

    /// <summary>
    /// The format has no digit for zero: 1500 shows as "1500", but 0 leaves the label empty.
    /// </summary>
    public void updateCarraySpeedUI(int max) => Carry.Text = $"{max:###}";

    public void UpdateInfo()
    {
        Position.Text = Util.GetTeamPosition(Index);
        Status.Text = Util.GetTeamStatus(Index, null);
        RecoverButton.Active = Util.CanTeamMove(Index);
        HintNode.Active = !RecoverButton.Active;
        (Icon.SpriteName, IconBackground.SpriteName) = Util.IsTeamMoving(Index)
            ? ("PlayerResourceRunIcon", "PlayerResourceTeamRun")
            : ("PlayerResourceIdleIcon", "PlayerResourceTeamIdle");
    }

    protected override void OnUpdate()
    {
        if (TeamInfo != null && beat.IsDue())
            UpdateInfo();
    }
}
