using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Social;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Voice;

/// <summary>
/// The voice room of the player's country. Shows the speakers, and lets the player switch their own loudspeaker and microphone on and off.
/// </summary>
public sealed class NationMessagePanelUI : PagePart
{
    public Button SwitchSpeakerButton;
    public Node SpeakerSelect;

    public Button SwitchMicButton;
    public Node MicSelect;

    public Label OnlineNumber;
    public NationStreamerEntry[] NationStreamers;

    private static ChatManager Chat => ChatManager.Instance;

    protected override void OnWake()
    {
        SwitchSpeakerButton.Click.Set(static () => Chat.SwitchNationSpeaker());
        SwitchMicButton.Click.Set(static () => Chat.SwitchNationMic());
    }

    protected override void Follow(Following on)
    {
        on.Hear(Chat.OnWarModeChange, ShowCaptions);
        on.Hear(Chat.OnNationSpeakerEnableChange, ShowSpeaker);
        on.Hear(Chat.OnNationVoiceStateChange, ShowMicrophone);
        on.Hear(Player.OnNotifyNationAnchorList, ShowAnchors);
        on.Hear(Player.OnNotifyNationAnchorMicState, ShowTalking);
    }

    protected override void Refresh()
    {
        ShowSpeaker(Chat.IsEnableNationSpeaker);
        ShowMicrophone(Chat.IsAnchor, Chat.IsEnableNationMic);
        ShowCaptions(Chat.IsInWar);
        ShowAnchors(Player.AnchorsInfo);
        ShowTalking(Player.AnchorMicState);
    }

    private void ShowSpeaker(bool isEnabled) => SpeakerSelect.Active = isEnabled;

    private void ShowMicrophone(bool isAnchor, bool isOpen)
    {
        SwitchMicButton.Disabled = !isAnchor;
        MicSelect.Active = isAnchor && isOpen;
    }

    private void ShowCaptions(bool isInWar)
    {
        SwitchSpeakerButton.Label!.Text = Util._T(isInWar ? "LOC_UI_NATIONMESSAGEPANELUI_LISTEN_WORLD_WAR_ANCHOR" : "LOC_UI_NATIONMESSAGEPANELUI_LISTEN_FORCE_ANCHOR");
        SwitchMicButton.Label!.Text = Util._T(isInWar ? "LOC_UI_NATIONMESSAGEPANELUI_OPEN_WORLD_WAR_ANCHOR" : "LOC_UI_NATIONMESSAGEPANELUI_OPEN_FORCE_ANCHOR");
    }

    /// <summary>
    /// Shows the players who may speak in the voice room, and their number. If there are too many for the panel, only the first ones are shown.
    /// </summary>
    private void ShowAnchors(List<UserBriefInfo> anchors)
    {
        OnlineNumber.Text = Util.Fill("LOC_UI_NATIONMESSAGEPANELUI_ANCHOR_NUMBER", anchors.Count);
        for (var i = 0; i < NationStreamers.Length; i++)
            NationStreamers[i].Init(i < anchors.Count ? anchors[i].Info : null);
    }

    private void ShowTalking(Dictionary<uint, bool> states)
    {
        foreach (var seat in NationStreamers)
        {
            if (seat.UserInfo is { } anchor && states.TryGetValue(anchor.UserId, out var isOpen))
                seat.IsTalking = isOpen;
        }
    }
}
