using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Teams;

/// <summary>
/// A short list of the player's teams. Teams that march together as a legion share one entry. The list can be folded away. The main screen has its
/// own list of teams and doesn't use this one.
/// </summary>
public sealed class TeamShortcutUI : MenuPanel
{
    private const float VerticalSpeed = 1800;
    private const float FoldedHeight = 675;

    public Node ListButton;
    public Node TitleArrow;
    public Node ItemParent;

    /// <summary>One item for each single team, and one for the player's legion, which is a group of teams that march together.</summary>
    public TeamShortcutItem[] Items;

    private float unfoldedY;
    private bool isUnfolded = true;
    private Tween? slide;
    private (bool HasLegion, int Teams) listed;

    private static bool HasLegion => Player.LegionData.MyLegionInfo != null;

    private static List<int> Teams =>
        [.. Enumerable.Range(0, PlayerData.TeamNumber).Where(static team => Player.TeamSetting[team] is { LegionId: 0, Leader: not null })];

    protected override void _init_()
    {
        unfoldedY = ItemParent.LocalPosition.Y;
        Events.Of(ListButton).Click.Set(OnClickListButton);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamSettingChanged, RefreshUI);
        on.Every(1, () =>
        {
            if (listed != (HasLegion, Teams.Count))
                RefreshUI();
        });
        RefreshUI();
    }

    private void RefreshUI()
    {
        var teams = Teams;
        var used = 0;
        listed = (HasLegion, teams.Count);
        if (HasLegion)
            Items[used++].Init();
        foreach (var team in teams)
            Items[used++].Init(team);
        for (var i = 0; i < Items.Length; i++)
            Items[i].Node.Active = i < used;
    }

    private void OnClickListButton()
    {
        if (slide is { IsDone: false })
            return;
        isUnfolded = !isUnfolded;
        TitleArrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, isUnfolded ? MathF.PI / 2 : -MathF.PI / 2);
        var place = ItemParent.LocalPosition with { Y = unfoldedY + (isUnfolded ? 0 : FoldedHeight) };
        slide = Tween.Move(ItemParent, place, FoldedHeight / VerticalSpeed, local: true).InRealTime();
    }
}
