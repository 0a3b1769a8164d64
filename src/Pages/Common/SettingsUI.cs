using CommonEnum;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Common;

/// <summary>
/// Sounds, pictures and notifications, and the ways out of the game. Switches act at once; another quality comes with the next login
/// scene, so the player is asked first.
/// </summary>
public sealed class SettingsUI : MenuPanel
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

    public override bool tryBack()
    {
        Close();
        return true;
    }

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "settings_in");
        Events.Of(ColliderBackground).Click.Set(Close);
        CloseBtn.Click.Set(Close);
        SeeNoticeBtn.Click.Set(static () => MenuManager.Instance.showPage("PageNotice"));
        ReturnBtn.Click.Set(Return);
        QuitBtn.Click.Set(Quit);
        MusicBtn.OnClick += static (_, isOn) => Settings.MusicOn = isOn;
        SoundBtn.OnClick += static (_, isOn) => Settings.SoundOn = isOn;
        ForceLineBtn.OnClick += static (_, isOn) => Settings.ForceLineOn = isOn;
        PushTime.Init(PushType._0To8, Settings.UpdatePushSetting);
        for (var i = 0; i < PushItems.Length; i++)
            PushItems[i].Init(KindOf(i), Settings.UpdatePushSetting);
        Choose(Tabs, ShowTab);
        Choose(QualityButtons, i => ShowQuality((QualityPlan)i));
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

    private static void Choose(UIButtonName[] buttons, Action<int> choose)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var place = i;
            Events.Of(buttons[i]).Click.Set(() => choose(place));
        }
    }

    private void ShowTab(int tab)
    {
        for (var i = 0; i < Tabs.Length; i++)
        {
            Tabs[i].SetSelectedState(i == tab);
            Pages[i].Active = i == tab;
        }
    }

    private void ShowQuality(QualityPlan plan)
    {
        chosen = plan;
        for (var i = 0; i < QualityButtons.Length; i++)
            QualityButtons[i].SetSelectedState(i == (int)plan);
    }

    private void Close()
    {
        if (chosen == Settings.QualityPlanSetting)
        {
            Hide();
            return;
        }

        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_COMMON_RESTART"), isYes =>
        {
            if (isYes)
                Return();
            else
                Hide();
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
        Hide();
        PlatformSDK.Instance.Quit(static isSure =>
        {
            if (isSure)
                GameWindow.Close();
        });
    }

    private void Hide() => MenuManager.Instance.hidePage(PageName);
}
