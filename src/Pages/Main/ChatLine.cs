/*
 * Turns a chat message into a channel label and a text, and hides the whole line when there is no
 * message.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>One line of the chat in short: its channel, who speaks, and what.</summary>
public sealed class ChatLine : Component
{
    public Label Channel;
    public Label Text;

    public void Show(ChatMessage? line)
    {
        Node.Active = line != null;
        if (line == null)
            return;
        // A system message gets the system look whatever channel it came through, and its text
        // below omits the sender. Other messages name the sender, and a voice message shows a hint
        // instead of its content.
        var (key, color) = LookOf(line.IsOfSystem ? ChatType.SystemChat : line.Channel);
        Channel.Text = Util._T(key);
        Channel.Color = color;
        Text.Text = line.IsOfSystem ? line.Message
            : line.IsVoiceMsg ? Util.Fill("LOC_UI_CHATPREVIEWUI_CLICK_SHOW_VOICE_MSG", Util.GetNickName(line.Info.Name))
            : $"[FAE8B4]{Util.GetNickName(line.Info.Name)}：[-]{line.Message}";
    }

    /// <summary>
    /// The last case covers system messages and also any channel without a look of its own.
    /// </summary>
    private static (string Key, Color Color) LookOf(ChatType channel) => channel switch
    {
        ChatType.WorldChat => ("LOC_UI_CHATPREVIEWUI_WORLD", Color.Parse("9CD0F4")),
        ChatType.ForceChat => ("LOC_UI_CHATPREVIEWUI_FORCE", Color.Parse("FF9C7B")),
        ChatType.ForceWarChat => ("LOC_UI_CHATPREVIEWUI_WORLD_WAR", Color.Parse("FF7B5F")),
        ChatType.UnionChat => ("LOC_UI_CHATPREVIEWUI_GUILD", Color.Parse("7FD68E")),
        _ => ("LOC_UI_CHATPREVIEWUI_SYSTEM", Color.Parse("DDB66A")),
    };
}
