/*
 * Lets the player edit one of two guild texts in a single input field and send it to the server.
 * Open starts with the notice, and each choice of a tab goes through Choose, which remembers the
 * type and loads the stored text for it, so that Save can send the text with its type. The stored
 * guild data isn't changed here: GuildMyInfo does that when SCGuildAnnounceUpdateNtf arrives.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>Edits the guild's notice for its members and its motto for other players.</summary>
public sealed class GuildTextEditor : Component
{
    private const int MostLetters = 85;
    private const int MostVietnameseLetters = 300;

    /// <summary>The tabs for the notice and the motto.</summary>
    public UIButtonName[] Tabs;

    public InputField InputComponent;

    /// <summary>Shows the complete text while it is being edited.</summary>
    public Label EditText;

    public Label LimitLabel;
    public Button EditOkBtn;
    public Button EditCancel;
    public Button EditCloseBtn;

    private GuildAnnounceType type;

    private static LGuildInfo Guild => Player.LGData.LegionGuildInfo;

    public void Open()
    {
        Node.Active = true;
        Choose(GuildAnnounceType.Announce);
    }

    public void Close()
    {
        InputComponent.Value = "";
        Node.Active = false;
    }

    protected override void OnWake()
    {
        // Set before the label below, which reads the limit back from the field.
        InputComponent.Limit = BuildConfig.Instance.Lang == LocalizationManager.Language.VIETNAM ? MostVietnameseLetters : MostLetters;
        LimitLabel.Text = Util.Fill("LOC_UI_FONT_10425", InputComponent.Limit);
        InputComponent.Changed.Add(text => EditText.Text = text);
        // The index of a tab is cast to the type, so the tabs must follow the values of
        // GuildAnnounceType.
        UIButtonName.LetChoose(Tabs, tab => Choose((GuildAnnounceType)tab));
        EditOkBtn.Click.Set(Save);
        EditCancel.Click.Set(Close);
        EditCloseBtn.Click.Set(Close);
    }

    private void Choose(GuildAnnounceType chosen)
    {
        type = chosen;
        UIButtonName.MarkChosen(Tabs, (int)type);
        // Replaces whatever is in the field, so switching tabs drops text that wasn't saved.
        InputComponent.Value = Util._T(type == GuildAnnounceType.Announce ? Guild.announce : Guild.declare);
    }

    private void Save()
    {
        var text = InputComponent.Value;
        // If the filter reports the text, nothing is sent and the editor stays open with it.
        if (Util.IsFilterShowChat(text))
            return;
        this.Ask(MessageId.CSSetGuildAnnounceReq, new CSSetGuildAnnounceReq { Annouce = text, Type = type }, () =>
        {
            Close();
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_GUILD_DETAIL_REFRESH_SUCCESS"), title: Util._T("LOC_UI_GUILD_DETAIL_REFRESH_TITTLE"));
        });
    }
}
