/*
 * Draws one row for either a current or an ended war. Both Init overloads use Show for the common
 * parts, and the war field tells the two kinds apart afterwards. A current war is kept there so
 * that OnUpdate can run its countdown; for an ended war the field is null and the result text
 * stays fixed.
 */
using Cacheproto;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Wars;

/// <summary>A war in a list: the two sides, the city, and the remaining time or the result.</summary>
public sealed class WorldWarReportItem : Component
{
    private const int KindsOfWar = 3;

    public Button OpenButton;
    public Sprite Attacker;
    public Sprite Defender;
    public Node Own;
    public Label Title;
    public Label Description;
    public Label CityName;
    public Label Stage;
    public Label Time;

    private LocalWorldWarData? war;
    private int shownSeconds;

    public ulong WorldWarId { get; private set; }

    public void Init(LocalWorldWarData current, Action open)
    {
        war = current;
        WorldWarId = current.UID;
        // -1 means that no time is shown yet, so the call to OnUpdate below fills the labels.
        shownSeconds = -1;
        Show(current.Force1, current.Force2, current.City2, current.WorldWarCopyId, open);
        OnUpdate();
    }

    public void Init(WarInfo ended, Action open)
    {
        // Without this, a row that showed a current war before would overwrite the result with
        // that war's countdown.
        war = null;
        WorldWarId = ended.Uid;
        Show((int)ended.Force1, (int)ended.Force2, (int)ended.City2, (int)ended.Type, open);
        // Only a win of Force1 counts as the fall of the city; a draw reads as held.
        Stage.Text = Util._T(ended.Scene.Resulttype == (uint)WorldWarResult.Force1Win ? "LOC_WAR_CITY_FELL" : "LOC_WAR_CITY_HELD");
        Time.Text = WarRecordRow.Moment(ended.Endtime);
    }

    protected override void OnUpdate()
    {
        // The sum changes when either time does, for example from 90 to 89 during a siege, so the
        // labels aren't rewritten on each update.
        if (war == null || shownSeconds == war.StartLeftTime + war.EndLeftTime)
            return;
        shownSeconds = war.StartLeftTime + war.EndLeftTime;
        Stage.Text = Util._T(war.StartLeftTime > 0 ? "LOC_UI_ASSISTANTUI_START_COUNT_DOWN" : "LOC_WAR_RAGING");
        Time.SetClock(war.StartLeftTime > 0 ? war.StartLeftTime : war.EndLeftTime);
    }

    private void Show(int force1, int force2, int city, int kind, Action open)
    {
        OpenButton.Click.Set(open);
        Attacker.SpriteName = ForceLook.Seal(force1);
        Defender.SpriteName = ForceLook.Seal(force2);
        CityName.Text = WarNames.City(city);
        Own.Active = Player.ForceId == force1 || Player.ForceId == force2;
        Title.Text = Util.Fill("LOC_UI_WORLD_WAR_REPORT_TITLE", ForceLook.Name(force1), ForceLook.Name(force2));
        // Kinds 1 to 3 have a text; 0 or 4 gives an empty one. Kind 1 names the second country,
        // the others the city, so CityName must be set first.
        Description.Text = kind is < 1 or > KindsOfWar ? ""
            : Util.Fill($"LOC_UI_WORLD_WAR_REPORT_TYPE_{kind}", ForceLook.Name(force1), kind == 1 ? ForceLook.Name(force2) : CityName.Text);
    }
}
