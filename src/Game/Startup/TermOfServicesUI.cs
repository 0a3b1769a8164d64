using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;

namespace Hufu.Game.Startup;

/// <summary>Shows the terms of service and the privacy clause, which the player has to accept once.</summary>
public sealed class TermOfServicesUI : MenuPanel
{
    private const string TOS_KEY = "TERM_OF_SERVICE_SAVED";
    private const double ThanksSeconds = 1;

    public Button Button;
    public Toggle Toggle1;
    public Toggle Toggle2;
    public Label TOSContent;
    public Label PICContent;

    private static Action? accepted;

    /// <summary>Calls back when the player has accepted the terms, or at once if they did so earlier.</summary>
    public static void ShowIfNeed(Action callback)
    {
        if (Preferences.GetInt(TOS_KEY) == 1)
        {
            callback();
            return;
        }

        accepted = callback;
        MenuManager.Instance.showPage(Const.Menu.PAGE_TERM_OF_SERVICES);
    }

    /// <summary>Returns a text file that comes with the program, in the program's language if available.</summary>
    public static string LoadContent(string name) =>
        StreamingAssets.GetTextAssetsString($"{name}_{BuildConfig.Instance.Lang.ToString().ToLowerInvariant()}.txt")
        ?? StreamingAssets.GetTextAssetsString($"{name}.txt") ?? "";

    protected override void _init_()
    {
        Button.Click.Set(Accept);
        Toggle1.Changed.Set((_, _) => Check());
        Toggle2.Changed.Set((_, _) => Check());
        Toggle1.Value = Toggle2.Value = true;
        TOSContent.Text = LoadContent("TermOfServices");
        PICContent.Text = LoadContent("PersonInformationClause");
        Check();
    }

    private void Check() => Button.Node.Active = Toggle1.Value && Toggle2.Value;

    private void Accept()
    {
        Preferences.Set(TOS_KEY, 1);
        MenuManager.Instance.hidePage(PageName);
        Tip.Say("LOC_UI_TOS_ACCEPT_PUSH");
        Timer.once(ThanksSeconds, () => accepted?.Invoke());
        PlatformSDK.Instance.OnEvent("agreeTermOfServices");
    }
}
