using Hufu.Engine;

namespace Hufu.Pages.Login;

/// <summary>The choice among as many kinds of accounts as its layout has buttons.</summary>
public sealed class LoginSelectPage : LoginChoicePage
{
    public Button[] Buttons;

    protected override IEnumerable<Button> Choices => Buttons;
}
