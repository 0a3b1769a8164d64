using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Keeps touches and the back key away from the game between two pages of the guide.</summary>
public sealed class GuideMask : MenuPanel
{
    /// <summary>A step that lets the player use the pages below switches it off.</summary>
    public override bool tryBack() => Node.Find(NODE_CONTENT) is { Active: true };
}
