using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>
/// The button for an action with a hero. If the action isn't possible, the button is gray and shows the reason, but can still be clicked.
/// </summary>
public sealed class HostAction : Component
{
    public Sprite Icon;
    public Sprite Disc;

    /// <summary>Explains what the action is good for.</summary>
    public Label Purpose;

    public Label Hindrance;

    /// <param name="reason">Why the action isn't possible; null if it is.</param>
    public void Hinder(string? reason)
    {
        Icon.Gray = Disc.Gray = Hindrance.Node.Active = reason != null;
        Purpose.Node.Active = reason == null;
        Hindrance.Text = reason ?? "";
    }
}
