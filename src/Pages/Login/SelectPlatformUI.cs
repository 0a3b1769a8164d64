using Hufu.Engine;

namespace Hufu.Pages.Login;

/// <summary>The choice between the two account services of a platform that has just these.</summary>
public sealed class SelectPlatformUI : LoginChoicePage
{
    public Button QBtn;
    public Button WBtn;

    protected override IEnumerable<Button> Choices => [QBtn, WBtn];
}
