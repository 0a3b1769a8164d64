using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Blocks taps and the back key between two pages of the guide.</summary>
public sealed class GuideMask : MenuPanel
{
    /// <summary>Blocks the back key. While a step lets the player use the pages below, the mask is inactive and the key works as usual.</summary>
    public override bool tryBack() => Node.Find(NODE_CONTENT) is { Active: true };
}
