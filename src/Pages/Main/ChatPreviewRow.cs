/*
 * Fits a message on one line by trial: Show sets the text, measures the printed height and tries
 * again with fewer letters until it fits.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>One message of the chat preview on a single line, after the icon and name of its channel.</summary>
public sealed class ChatPreviewRow : Component
{
    private const int MostLetters = 60;
    private const int LeastLetters = 5;

    public Sprite Tag;
    public Label Text;

    /// <summary>
    /// Two lines take at least about twice the font size. At size 20, a height of 24 counts as one
    /// line and 48 doesn't.
    /// </summary>
    private bool IsOnOneLine => Text.PrintedHeight < Text.FontSize * 2;

    /// <summary>Shows a message, shortened to one line. The sender's name is never cut off.</summary>
    public void Show(ChatMessage line)
    {
        var (key, sprite, color) = LookOf(line.IsOfSystem ? ChatType.SystemChat : line.Channel);
        Tag.SpriteName = sprite;
        // The limit drops by one after each try, so the first try allows 60 letters and the last
        // allows 5. The text of that last try stays even if it still needs more than one line.
        var letters = MostLetters;
        do
            Text.Text = $"[{color}]{Util._T(key)}[-]  {TextOf(line, letters--)}";
        while (!IsOnOneLine && letters >= LeastLetters);
    }

    private static string TextOf(ChatMessage line, int letters)
    {
        var sender = Util.GetNickName(line.Info.Name);
        var text = Util.OnOneLine(line.Message, letters);
        if (line.IsOfSystem)
            return text;
        return line.IsVoiceMsg ? Util.Fill("LOC_UI_CHATPREVIEWUI_CLICK_SHOW_VOICE_MSG", sender) : Util.Fill("LOC_UI_CHATPREVIEWUI_LINE", sender, text);
    }

    /// <summary>
    /// Channels that aren't listed look like system messages.
    /// </summary>
    private static (string Key, string Sprite, string Color) LookOf(ChatType channel) => channel switch
    {
        ChatType.WorldChat => ("LOC_UI_CHATPREVIEWUI_WORLD", "World", "9CD0F4"),
        ChatType.ForceChat => ("LOC_UI_CHATPREVIEWUI_FORCE", "Force", "FF9C7B"),
        ChatType.ForceWarChat => ("LOC_UI_CHATPREVIEWUI_WORLD_WAR", "War", "FF7B5F"),
        ChatType.UnionChat => ("LOC_UI_CHATPREVIEWUI_GUILD", "Union", "7FD68E"),
        _ => ("LOC_UI_CHATPREVIEWUI_SYSTEM", "System", "DDB66A"),
    };
}
