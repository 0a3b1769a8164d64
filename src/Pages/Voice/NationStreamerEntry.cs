/*
 * Draws one seat from the data passed to Init, which NationMessagePanelUI calls again on the same
 * seat when the list of speakers changes. UserInfo is the state that the rest depends on: a late
 * icon is checked against it, and a click opens the player's page only if it is set.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Voice;

/// <summary>Shows a speaker of the country's voice room, or a free seat.</summary>
public sealed class NationStreamerEntry : Component
{
    public Image Icon;
    public Label Level;
    public Label PlayerName;
    public Sprite AvatarBg;

    /// <summary>Sound waves, shown while the speaker's microphone is on.</summary>
    public Node Talking;

    public bool IsTalking
    {
        get => Talking.Active;
        set => Talking.Active = value;
    }

    /// <summary>The speaker; null if the seat is free.</summary>
    public FriendInfo? UserInfo { get; private set; }

    public void Init(FriendInfo? info)
    {
        // A user id of 0 counts as a free seat, just like null, so the code below only needs to
        // test UserInfo.
        UserInfo = info is { UserId: not 0 } ? info : null;
        // The seat may now belong to someone else; the panel sets this from its table of
        // microphone states.
        IsTalking = false;
        Icon.Node.Active = UserInfo != null;
        Icon.Texture = null;
        AvatarBg.SpriteName = UserInfo != null ? "AvatarFrame" : "EmptyAnchor";
        Level.Text = UserInfo?.Level.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "";
        PlayerName.Text = UserInfo != null ? $"[DCC374]{Util.GetNickName(UserInfo.Name)}" : Util._T("LOC_UI_NATIONSTREAMERENTRY_WAIT_ASIGN");
        if (UserInfo is not { } shown)
            return;
        ResourceManager.getPlayerIcon((int)shown.Icon, icon =>
        {
            // The picture may arrive after Init has given the seat to another player, and is then
            // dropped.
            if (UserInfo == shown)
                Icon.Alive()?.Texture = icon;
        });
    }

    protected override void OnWake() => Events.Of(Node).Click.Set(() =>
    {
        if (UserInfo is { } anchor)
            MenuHelper.ShowPlayerOperationPage(anchor.UserId);
    });
}
