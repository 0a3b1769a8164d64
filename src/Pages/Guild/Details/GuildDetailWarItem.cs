/*
 * Shows one war with a countdown, first to its start and then to its end. InitItem binds the row
 * to a war, and OnUpdate redraws the state only when the time left has changed. A click asks the
 * server for the war's details, opens the matching page or message, and closes the guild's pages.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>A row in the list of wars that the player's guild has declared.</summary>
public sealed class GuildDetailWarItem : Component
{
    private static readonly Color attacking = Color.Parse("D4CFAA");
    private static readonly Color defending = Color.Parse("559ED6");
    private static readonly Color active = Color.Parse("74D83A");

    public Label City;
    public Label Force;
    public Label WarState;
    public Label LastTime;
    public Button Btn;
    public Sprite BtnSprite;

    private LocalWorldWarData? war;
    private bool isAttack;
    /// <summary>
    /// The time that is on display now, kept to avoid setting the same texts again in each update.
    /// </summary>
    private int shownTime;

    public void InitItem(LocalWorldWarData shown)
    {
        war = shown;
        // Forces the OnUpdate call below to draw, even if the new war has the same time left as
        // the row's previous one.
        shownTime = -1;
        isAttack = war.Force1 == Player.ForceId;
        City.Text = Util.CityName(isAttack ? war.City1 : war.City2);
        Force.Text = $"[{ForceLook.Name(Player.ForceId)}]";
        Force.Color = isAttack ? attacking : defending;
        Btn.Click.Set(OnClickWorldWar);
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (war == null)
            return;
        var isComing = war.StartLeftTime > 0;
        // With 120 left to the start, the row counts down from 120; once that reaches 0, it takes
        // the time to the end.
        var time = isComing ? war.StartLeftTime : war.EndLeftTime;
        if (time == shownTime)
            return;
        shownTime = time;
        LastTime.Node.Active = time > 0;
        // Neither countdown is running, so there is no time to show and the button keeps its
        // caption and icon.
        if (time <= 0)
        {
            WarState.Text = Util._T("LOC_UI_GUILDDETAILWARITEM_APPLING");
            WarState.Color = attacking;
            return;
        }

        LastTime.SetHours(time);
        WarState.Text = Util._T(isComing ? "LOC_UI_GUILDDETAILWARITEM_COLLECTING" : "LOC_UI_GUILDDETAILWARITEM_FIGHTING");
        WarState.Color = isAttack ? active : attacking;
        Btn.Text = Util._T(isComing ? "LOC_ASSISTANT_KEYWORD_52" : "LOC_UI_GUILDDETAILWARITEM_JOIN_WAR");
        BtnSprite.SpriteName = isComing ? "Corps" : "CityWarStateIcon";
    }

    /// <summary>
    /// Opens the war's page and closes the guild's pages. If the war hasn't started yet, the server answers with an error. The page then opens
    /// without the details of the war.
    /// </summary>
    private void OnClickWorldWar()
    {
        // The click handler is set only after war has been assigned. Keeping the id means that the
        // answer still concerns the clicked war if the row has since been given another.
        var id = war!.UID;
        this.AskWithoutErrorBox(MessageId.ReqWorldWarInfo, new ReqWorldWarInfo { WorldWarId = id }, (WorldWarInfoAck reply) => Go(() => MenuHelper.ShowWorldWarPage(reply)), error => Go(() =>
        {
            if (error == ErrorCode.WorldWarSceneNotStart)
                MenuHelper.ShowWorldWarPage(id);
            else
                MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc((int)error));
        }));
    }

    private static void Go(Action show)
    {
        // The new page or message opens before the guild's pages close, for errors as well as for
        // success.
        show();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_CLOSE);
    }
}
