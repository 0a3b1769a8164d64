using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>The newest lines of all channels, the last one below, and how many private ones are unread.</summary>
public sealed class ChatPreview : PagePart
{
    private const int MostLines = 5;
    private const float Room = 112;

    public Button Bg;

    /// <summary>They stand in the middle, and grow upwards once they need more room: the oldest are cut.</summary>
    public Label Lines;

    public Node Unread;
    public Label Count;

    protected override void OnWake() => Door.Offer(Bg, "PageChat");

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnNewMessageCallback, TakeLine);
        on.Hear(Player.OnUnreadChange, Refresh);
    }

    protected override void Refresh()
    {
        Lines.Text = string.Join('\n', Player.MostRecentAllMessage(MostLines).Select(Write));
        Lines.Node.LocalPosition = new Vector3(0, -Math.Min(Room, Lines.PrintedHeight) / 2, 0);
        var unread = Player.GetTotalUnreadNum();
        Unread.Active = unread > 0;
        Count.Text = unread > 99 ? "99+" : Util.GetNumber(unread);
    }

    private static string Write(ChatMessage line)
    {
        var (key, color) = LookOf(line.IsOfSystem ? ChatType.SystemChat : line.Channel);
        var text = line.IsOfSystem ? line.Message
            : line.IsVoiceMsg ? Util.Fill("LOC_UI_CHATPREVIEWUI_CLICK_SHOW_VOICE_MSG", Util.GetNickName(line.Info.Name))
            : Util.Fill("LOC_UI_CHATPREVIEWUI_LINE", Util.GetNickName(line.Info.Name), line.Message);
        return $"[{color}]{Util._T(key)}[-]  {text}";
    }

    private static (string Key, string Color) LookOf(ChatType channel) => channel switch
    {
        ChatType.WorldChat => ("LOC_UI_CHATPREVIEWUI_WORLD", "9CD0F4"),
        ChatType.ForceChat => ("LOC_UI_CHATPREVIEWUI_FORCE", "FF9C7B"),
        ChatType.ForceWarChat => ("LOC_UI_CHATPREVIEWUI_WORLD_WAR", "FF7B5F"),
        ChatType.UnionChat => ("LOC_UI_CHATPREVIEWUI_GUILD", "7FD68E"),
        _ => ("LOC_UI_CHATPREVIEWUI_SYSTEM", "DDB66A"),
    };

    /// <summary>Lines of a siege are for those who fight in it, on its own screen.</summary>
    private void TakeLine(ChatMessage line)
    {
        if (line.Channel != ChatType.ForceWarChat)
            Refresh();
    }
}
