using Hufu.Engine;

namespace Hufu.Pages.Login;

/// <summary>Lets the player choose a type of account. The layout contains one button for each type.</summary>
public sealed class LoginSelectPage : LoginChoicePage
{
    public Button[] Buttons;

    protected override IEnumerable<Button> Choices => Buttons;
}
