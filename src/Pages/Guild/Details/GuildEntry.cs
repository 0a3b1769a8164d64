using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>Something that a guild offers its members: where it leads, what there is to know of it, and a lock while the guild is too small.</summary>
public sealed class GuildEntry : Component
{
    public Button Open;
    public Sprite Icon;
    public Label Status;
    public Node Closed;
    public Node RedPoint;
    public Label? Count;

    public static void TellClosed() => Tip.Say("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN");

    /// <param name="reason">What opens it; null when it is open.</param>
    public void Lock(string? reason)
    {
        Closed.Active = Icon.Gray = reason != null;
        Status.Text = reason ?? "";
    }
}
