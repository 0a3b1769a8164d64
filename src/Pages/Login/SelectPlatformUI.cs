using Hufu.Engine;

namespace Hufu.Pages.Login;

/// <summary>A choice between two account services, for a platform that has exactly two.</summary>
public sealed class SelectPlatformUI : LoginChoicePage
{
    public Button QBtn;
    public Button WBtn;

    protected override IEnumerable<Button> Choices => [QBtn, WBtn];
}
