using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>Shows the versions of the game, the content and the server, and the copyright notice.</summary>
public sealed class VersionUI : Component
{
    public Label VersionText;
    public Label? ContentText;
    public Label? TitleLabel;
    public Label? ContentLabel;

    /// <summary>Opens the credits page. Null on the update screen, where no pages can be opened yet.</summary>
    public Button? CreditsButton;

    private string resourceVersion = "";

    protected override void OnStart()
    {
        // Read once and before the first update of the text, so a content version stored later
        // doesn't appear here.
        resourceVersion = Preferences.GetText(Const.VERSION_NAME);
        UpdateVersionText();
        LoginData.Instance.OnServerVersionChanged += UpdateVersionText;
        CreditsButton?.Click.Set(static () => MenuManager.Instance.showPage(Const.Menu.PAGE_CREDITS));

        // True makes the notice visible; Korea still hides the title.
        var isShown = PlatformUtils.GetDisbaleCopyRight();
        ContentText?.Node.Active = isShown;
        ContentLabel?.Node.Active = isShown;
        TitleLabel?.Node.Active = isShown && !PlatformUtils.IsKorea();
        if (PlatformUtils.GetVersionTexts() is { Length: > 0 } texts)
            ContentText?.Text = texts;
        // Comes last, so that it replaces the edition's texts.
        if (PlatformSDK.Instance.PlatformId == 0)
            ContentText?.Text = "NOSDKMODE";
    }

    /// <summary>
    /// Otherwise the event would keep this component referenced and call it after its end.
    /// </summary>
    protected override void OnDestroy() => LoginData.Instance.OnServerVersionChanged -= UpdateVersionText;

    private void UpdateVersionText()
    {
        var build = BuildConfig.Instance;
        var text = Util.Fill("LOC_UI_VERSIONUI_VERSION_NUMBER", build.BuildVersion, build.BuildCode);
        // Content version 57 adds "#57"; an empty one adds nothing, not even the sign.
        if (resourceVersion.Length > 0)
            text += "#" + resourceVersion;
        if (LoginData.Instance.ServerVersion is { Length: > 0 } server)
            text += $"\n{Util._T("LOC_UI_VERSIONUI_SERVER_VERSION")}{server}";
        VersionText.Text = text;
    }
}
