/*
 * Show looks up the legion by the point passed as InitialData and writes all its figures. It runs
 * when the page opens and again whenever the barbarian data changes, so the page follows a fight
 * while it is open. The attack button passes the same point on to the page for choosing teams.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.World;

/// <summary>One camp of an invading legion: how strong it is, which city it threatens, and the way to send teams against it.</summary>
public sealed class BarbariansInfoUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Button AttackButton;
    public Label Title;
    public Label Threat;
    public CountdownLabel UntilAttack;
    public Label Bands;
    public Label Power;
    public Label Score;
    public ProgressBar Soldiers;
    public Label SoldiersLabel;
    public Spoils Awards;

    /// <summary>
    /// Read from InitialData on each use; the cast fails if the page is opened with anything but
    /// this wrapper.
    /// </summary>
    private ulong Point => ((MenuHelper.BarbariansInfoDataWrapper)InitialData!).Id;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        Door.To(AttackButton, PAGE_PLAYER_RESOURCE_CHOOSE, () =>
        {
            MenuHelper.ShowPlayerResourceChoosePage(PageName, Point);
            Leave();
        });
    }

    protected override void _prepare_() => Show();

    protected override void Follow(Following on) => on.Hear(WorldData.Instance.OnBarbariansMonsterChange, Show);

    private void Show()
    {
        // The legion can vanish while the page is open. The change event leads here too, and then
        // the page closes itself.
        if (WorldData.Instance.GetBarbariansMonsterByPoint(Point) is not { IsOnMap: true } legion)
        {
            Leave();
            return;
        }

        // Without details for this camp an empty message stands in, so the sums are 0 and the
        // label reads 0/0.
        var camp = legion.PointInfos.GetValueOrDefault(Point) ?? new SCGetLegionInvasion();
        var left = camp.NpcLegion.Sum(static band => band.CurrentSoldier);
        var all = camp.NpcLegion.Sum(static band => band.TotalSoldier);
        Title.Text = legion.Title;
        Threat.Text = Util.Fill("LOC_WORLD_INVASION_THREAT", Util.CityName((int)legion.LegionInfo.AttackCityId));
        UntilAttack.Start(legion.AttackCityCdTime);
        Bands.Text = $"{camp.NpcTeamNum}";
        Power.Text = Util.GetNumber(camp.NpcFightValue);
        Score.Text = $"{legion.LegionInfo.Score}";
        // The cast comes before the division to keep the fraction, so 300 of 1200 gives 0.25. The
        // lower bound of 1 avoids a division by zero.
        Soldiers.Value = (float)left / Math.Max(1, all);
        SoldiersLabel.Text = $"{left}/{all}";
        Awards.Show(legion.Award);
    }
}
