using Hufu.Engine;

namespace Hufu.Pages.Login;

/// <summary>A choice of account types with one button for each type in the layout.</summary>
public sealed class LoginSelectPage : LoginChoicePage
{
    public Button[] Buttons;

    protected override IEnumerable<Button> Choices => Buttons;
}
