using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Main;

/// <summary>Entries that stand from right to left without gaps, but for the place of one that is about to open.</summary>
public sealed class ButtonRow : Component
{
    private const float X_OFFSET = 88;

    public MainButton[] Buttons;

    /// <summary>Null when no place is kept.</summary>
    public MainButton? Kept { get; set; }

    /// <summary>How many stand to the right of one.</summary>
    public int CountBefore(MainButton button) => Buttons.TakeWhile(other => other != button).Count(static other => other.Node.Active);

    public void Arrange()
    {
        var taken = 0;
        foreach (var button in Buttons)
        {
            if (button.Node.Active || button == Kept)
                button.Node.LocalPosition = new Vector3(-X_OFFSET * taken++, 0, 0);
        }
    }
}
