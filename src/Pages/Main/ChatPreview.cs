using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>The newest lines of all channels, the last one below, and how many private ones are unread.</summary>
public sealed class ChatPreview : MainPart
{
    public Button Bg;
    public ChatLine[] Lines;
    public Node Unread;
    public Label Count;

    protected override void OnWake() => Ways.Lead(Bg, "PageChat");

    protected override void Listen(PlayerData player)
    {
        player.OnNewMessageCallback += TakeLine;
        player.OnUnreadChange += Refresh;
    }

    protected override void Ignore(PlayerData player)
    {
        player.OnNewMessageCallback -= TakeLine;
        player.OnUnreadChange -= Refresh;
    }

    protected override void Refresh()
    {
        var lines = Player.MostRecentAllMessage(Lines.Length);
        for (var i = 0; i < Lines.Length; i++)
            Lines[i].Show(i < lines.Count ? lines[i] : null);
        var unread = Player.GetTotalUnreadNum();
        Unread.Active = unread > 0;
        Count.Text = unread > 99 ? "99+" : Util.GetNumber(unread);
    }

    /// <summary>Lines of a siege are for those who fight in it, on its own screen.</summary>
    private void TakeLine(ChatMessage line)
    {
        if (line.Channel != ChatType.ForceWarChat)
            Refresh();
    }
}
