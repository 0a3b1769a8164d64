using Hufu.Engine;

namespace Hufu.Pages.Heroes;

/// <summary>One figure of a hero before and after a star-up.</summary>
public sealed class GainRow : Component
{
    public Label Now;
    public Node Arrow;
    public Label Next;
    public Label Added;

    /// <param name="next">Null when nothing follows.</param>
    public void Show(int now, int? next) => Show($"{now}", next?.ToString(), next - now);

    public void Show(string now, string? next, int? gain)
    {
        Now.Text = now;
        Next.Text = next ?? "";
        Added.Text = gain == null ? "" : $"+{gain}";
        Arrow.Active = next != null;
    }
}
