using Hufu.Engine;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Shows the terms that a new account agrees to.</summary>
public sealed class ServiceAndPrivacyPage : Component
{
    public Label Terms;
    public Button BackButton;

    protected override void OnWake()
    {
        Terms.Text = TermOfServicesUI.LoadContent("TermOfServices");
        BackButton.Click.Set(() => Node.Active = false);
    }
}
