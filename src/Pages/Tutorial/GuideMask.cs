using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Blocks taps and the back key between two pages of the tutorial.</summary>
public sealed class GuideMask : MenuPanel
{
    /// <summary>Blocks the back key while the tutorial prevents the player from using the pages below.</summary>
    public override bool tryBack() => Node.Find(NODE_CONTENT) is { Active: true };
}
