using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>Shows one value of a hero, such as health, before and after an upgrade.</summary>
public sealed class GainRow : Component
{
    public Label Now;
    public Node Arrow;
    public Label Next;
    public Label Added;

    /// <param name="next">The value after the next upgrade; null if the hero can't be upgraded any further.</param>
    public void Show(int now, int? next) => Show($"{now}", next?.ToString(), next - now);

    public void Show(string now, string? next, int? gain)
    {
        Now.Text = now;
        Next.Text = next ?? "";
        Added.Text = gain == null ? "" : $"+{gain}";
        Arrow.Active = next != null;
    }
}
