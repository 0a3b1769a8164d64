using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Keeps touches and the back key away from the game between two pages of the guide.</summary>
public sealed class GuideMask : MenuPanel
{
    public override bool tryBack() => true;
}
