using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Settings;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Sounds, pictures and notifications, and the ways out of the game. Switches act at once; another quality comes with the next login
/// scene, so the player is asked first.
/// </summary>
public sealed class SettingsUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseBtn;
    public UIButtonName[] Tabs;

    /// <summary>What belongs to each tab.</summary>
    public Node[] Pages;

    public Image PlayerHead;
    public Label PlayerName;
    public Label ServerName;
    public Label PlayerID;
    public SettingItem MusicBtn;
    public SettingItem SoundBtn;
    public SettingItem ForceLineBtn;
    public UIButtonName[] QualityButtons;

    /// <summary>The kinds of notifications from <see cref="PushType.NewAdvTimes"/> on.</summary>
    public SettingItem[] PushItems;

    public SettingItem PushTime;
    public Button SeeNoticeBtn;
    public Button ReturnBtn;
    public Button QuitBtn;

    private QualityPlan chosen;

    private static SettingManager Settings => SettingManager.Instance;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "settings_in");
        LeaveBy(ColliderBackground, CloseBtn.Node);
        SeeNoticeBtn.Click.Set(static () => MenuManager.Instance.showPage("PageNotice"));
        ReturnBtn.Click.Set(Return);
        QuitBtn.Click.Set(Quit);
        MusicBtn.OnClick += static (_, isOn) => Settings.MusicOn = isOn;
        SoundBtn.OnClick += static (_, isOn) => Settings.SoundOn = isOn;
        ForceLineBtn.OnClick += static (_, isOn) => Settings.ForceLineOn = isOn;
        PushTime.Init(PushType._0To8, Settings.UpdatePushSetting);
        for (var i = 0; i < PushItems.Length; i++)
            PushItems[i].Init(KindOf(i), Settings.UpdatePushSetting);
        UIButtonName.LetChoose(Tabs, ShowTab);
        UIButtonName.LetChoose(QualityButtons, plan => ShowQuality((QualityPlan)plan));
        ShowTab(0);
    }

    protected override void _prepare_()
    {
        ShowPlayer(PlayerData.Instance);
        ShowQuality(Settings.QualityPlanSetting);
        MusicBtn.Refresh(Settings.MusicOn);
        SoundBtn.Refresh(Settings.SoundOn);
        ForceLineBtn.Refresh(Settings.ForceLineOn);
        PushTime.Refresh(Settings.GetPushSetting(PushType._0To8));
        for (var i = 0; i < PushItems.Length; i++)
            PushItems[i].Refresh(Settings.GetPushSetting(KindOf(i)));
    }

    /// <summary>What somebody who asks for help is asked for.</summary>
    private void ShowPlayer(PlayerData player)
    {
        ResourceManager.getPlayerIcon(player.PlayerIcon, icon => PlayerHead.Alive()?.Texture = icon);
        PlayerName.Text = player.PlayerName;
        ServerName.Text = LoginData.Instance.CurrentServer is { } server ? $"{ServerLook.Number(server)}  {server.Name}" : "";
        PlayerID.Text = Util.Fill("LOC_UI_SETTINGS_PLAYER_ID", player.PlayerId);
    }

    private static PushType KindOf(int place) => PushType.NewAdvTimes + place;

    private void ShowTab(int tab)
    {
        UIButtonName.MarkChosen(Tabs, tab);
        for (var i = 0; i < Pages.Length; i++)
            Pages[i].Active = i == tab;
    }

    private void ShowQuality(QualityPlan plan)
    {
        chosen = plan;
        UIButtonName.MarkChosen(QualityButtons, (int)plan);
    }

    protected override void Leave()
    {
        if (chosen == Settings.QualityPlanSetting)
        {
            base.Leave();
            return;
        }

        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_COMMON_RESTART"), isYes =>
        {
            if (isYes)
                Return();
            else
                base.Leave();
        });
    }

    private void Return()
    {
        if (chosen != Settings.QualityPlanSetting)
            Settings.ChangeQualityPlan(chosen);
        GameInitializer.BackToLoginUI(force: false);
    }

    private void Quit()
    {
        base.Leave();
        PlatformSDK.Instance.Quit(static isSure =>
        {
            if (isSure)
                GameWindow.Close();
        });
    }
}
