/*
 * Estimates the load of one team from the values last given to Init, so that the row moves on
 * without new messages. Init stores these values with the current time and draws the row. OnUpdate
 * then recalculates every RefreshSeconds, and UpdateInfo redraws only if a displayed number has
 * changed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Ui;

namespace Hufu.Pages.Teams;

/// <summary>A gathering team. Between two messages of the server, its load is calculated from the gathering speed.</summary>
public sealed class PlayerResourceInfoTeam : Component
{
    private const double RefreshSeconds = 0.1;

    public TeamHeroEntry[] TeamHeros;
    public Sprite SoldierType;
    public Sprite StatusMark;
    public Label Status;
    public Label StatusTime;
    public Label Carry;
    public Label CarrySpeed;
    public ProgressBar ProgressBar;
    public Label TeamIndex;
    public Button GoHomeButton;

    private Beat beat;
    private double filledAt;
    private (float Speed, int Most, int Carried, int SecondsLeft) work;
    private (int Carried, int SecondsLeft) shown;

    public int Index { get; private set; }

    /// <summary>Shows a team.</summary>
    /// <param name="carrySpeed">Amount gathered per second.</param>
    /// <param name="carryTime">Seconds until the load is full.</param>
    public void Init(int index, float carrySpeed, int carryMax, int carry, int carryTime)
    {
        Index = index;
        work = (carrySpeed, carryMax, carry, carryTime);
        filledAt = Time.RealNow;
        // A load is never -1, so the UpdateInfo call below draws the row even if it last showed
        // the same numbers for another team.
        shown = (-1, -1);
        var team = Player.GetTeamInfoById(index);
        TeamHeros.ShowHeroes(team);
        SoldierType.SetSprite(team == null ? "" : TeamLook.TypeIcon(team.TeamSoldierType));
        TeamIndex.Text = $"{index + 1}";
        // Converts to a whole amount per minute and cuts off the fraction: 0.33 per second gives
        // 19.8, shown as 19.
        CarrySpeed.Text = (int)(carrySpeed * 60) + Util._T("LOC_UI_PLAYERRESOURCEINFOTEAM_MINUTE_1");
        UpdateInfo();
    }

    protected override void OnUpdate()
    {
        // Does nothing until Init has set the start time.
        if (filledAt > 0 && beat.IsDue(RefreshSeconds))
            UpdateInfo();
    }

    private void UpdateInfo()
    {
        var seconds = Time.RealNow - filledAt;
        // With 40 of 100 carried, a speed of 0.5 and 120 seconds left, 30 seconds later gives 55
        // and 90. The load stops at the maximum, while the seconds can fall below zero, so a full
        // team shows dashes instead of a clock.
        var now = (Carried: Math.Min(work.Most, work.Carried + (int)(seconds * work.Speed)), SecondsLeft: (int)(work.SecondsLeft - seconds));
        if (now == shown)
            return;
        shown = now;
        StatusMark.SetSprite(Util.GetTeamStatusSprite(Index));
        Status.Text = TeamLook.Whereabouts(Index);
        StatusTime.Text = $"({(now.Carried >= work.Most ? "--:--:--" : TeamLook.Clock(now.SecondsLeft))})";
        Carry.Text = $"{now.Carried}/{work.Most}";
        ProgressBar.Value = TeamLook.Share(now.Carried, work.Most);
    }
}
