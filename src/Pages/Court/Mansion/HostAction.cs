using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>The button of something to do with a hero. When it can't be done it turns gray and says why, but still takes taps.</summary>
public sealed class HostAction : Component
{
    public Sprite Icon;
    public Sprite Disc;

    /// <summary>What it is good for.</summary>
    public Label Purpose;

    public Label Hindrance;

    /// <param name="reason">Null when nothing is in the way.</param>
    public void Hinder(string? reason)
    {
        Icon.Gray = Disc.Gray = Hindrance.Node.Active = reason != null;
        Purpose.Node.Active = reason == null;
        Hindrance.Text = reason ?? "";
    }
}
