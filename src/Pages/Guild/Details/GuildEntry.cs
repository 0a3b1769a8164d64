using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>A feature that the guild offers its members, with its status and a button. It is locked while the guild's level is too low.</summary>
public sealed class GuildEntry : Component
{
    public Button Open;
    public Sprite Icon;
    public Label Status;
    public Node Closed;
    public Node RedPoint;
    public Label? Count;

    public static void TellClosed() => Tip.Say("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN");

    /// <param name="reason">Explains what unlocks the feature; null if it is unlocked.</param>
    public void Lock(string? reason)
    {
        Closed.Active = Icon.Gray = reason != null;
        Status.Text = reason ?? "";
    }
}
