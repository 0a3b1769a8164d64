using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Wars;

/// <summary>A drawer on the main screen that shows the war of the player's country: the city, and the time until the siege starts or ends.</summary>
public sealed class WorldWarReportUI : MenuPanel
{
    private const float VerticalSpeed = 800;
    private const float ButtonWidthAtWar = 300;
    private const float ButtonWidthInPeace = 84;

    public Node Title;
    public Button Handle;
    public Node TitleArrow;
    public Button WorldWarButton;
    public Node AtWar;
    public Label Stage;
    public Label CityName;
    public Label TimeLeft;
    public Node Peace;

    /// <summary>
    /// Vertical position of <see cref="Title"/> while the drawer is open. While it is closed, the position is <see cref="TitleHidePosition"/>.
    /// </summary>
    public float TitleShowPosition;

    public float TitleHidePosition;

    private LocalWorldWarData? war;
    private Tween? slide;
    private bool isShow;
    private int shownSeconds;

    public bool IsReportShow => isShow && !IsAnimating;

    private bool IsAnimating => slide is { IsDone: false };

    protected override void _init_()
    {
        Handle.Click.Set(() =>
        {
            if (!IsAnimating)
                Slide(!isShow);
        });
        WorldWarButton.Click.Set(OnClickWorldWarButton);
        this.ShowGuide(Const.TutorialGuide.DATA_WORLD_WAR_REPORT_BUTTON, WorldWarButton);
    }

    protected override void _prepare_()
    {
        slide?.Stop();
        Title.LocalPosition = Title.LocalPosition with { Y = TitleHidePosition };
        Slide(isOut: true);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnPlayerForceIDChanged, WorldData.Instance.OnWorldWarChanged, Player.OnTeamRunPathChanged], ShowWar);
        ShowWar();
    }

    protected override void OnUpdate()
    {
        if (war == null)
            return;
        var isAhead = war.StartLeftTime > 0;
        var seconds = isAhead ? war.StartLeftTime : war.EndLeftTime;
        if (seconds == shownSeconds)
            return;
        Stage.Text = Util._T(StageOf(war));

        // The countdown has ended, but duels may have extended the siege. Ask the server for its new end.
        if (seconds == 0 && shownSeconds > 0)
            NetHelper.reqWorldWar();
        TimeLeft.SetClock(shownSeconds = seconds);
    }

    /// <summary>
    /// Returns the text key for the current stage of a war. The text also depends on whether the player has teams in the war or on their way to it.
    /// </summary>
    private static string StageOf(LocalWorldWarData war)
    {
        if (war.StartLeftTime > 0)
            return "LOC_UI_MAIN_SIEGE_AHEAD";
        if (Player.HasTeamAt(war.UID))
            return "LOC_UI_MAIN_SIEGE_JOINED";
        return Player.HasTeamFor(war.UID) ? "LOC_UI_MAIN_SIEGE_MARCH" : "LOC_UI_MAIN_SIEGE";
    }

    private void OnClickWorldWarButton()
    {
        this.TellGuide(Const.TutorialGuide.EVENT_WORLD_WAR_REPORT_CLICK_BUTTON);
        if (WarNames.OwnWar is { } own)
            MenuHelper.AskForWorldWarPage(own.UID);
        else
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_WORLD_WAR_REPORT_NO_WAR"));
    }

    private void ShowWar()
    {
        war = WarNames.OwnWar;
        shownSeconds = -1;
        AtWar.Active = war != null;
        Peace.Active = war == null;
        WorldWarButton.Node.Get<Sprite>()!.Width = war != null ? ButtonWidthAtWar : ButtonWidthInPeace;
        CityName.Text = WarNames.City(war?.City2 ?? 0);
        OnUpdate();
    }

    private void Slide(bool isOut)
    {
        isShow = isOut;
        TitleArrow.LocalRotation = Turns.FromDegrees(new Vector3(0, 0, isOut ? -90 : 90));
        var goal = Title.LocalPosition with { Y = isOut ? TitleShowPosition : TitleHidePosition };
        slide = Tween.Move(Title, goal, Vector3.Distance(Title.LocalPosition, goal) / VerticalSpeed, local: true).InRealTime();
    }
}
