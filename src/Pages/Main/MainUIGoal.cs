using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using T = NetMsg.MessageType.Type;

namespace Hufu.Pages.Main;

/// <summary>The goal guide: leads the player to the place where a goal can be worked on. <see cref="GoalRoutes"/> knows the places.</summary>
public sealed class MainUIGoal : PagePart
{
    private const int LastListedGuild = 49;
    private const string CampCityGuide = "ChapterTutorialReachCityHelper";
    private const string CampCityReached = "on_event_chapter_action_helper_cb";

    public GoalHighlight Highlight;

    private readonly Following arrival = new();
    private BuildingGuide buildings;

    private static MenuManager Pages => MenuManager.Instance;

    public void GoToGuide(GoalType goal, int cityID)
    {
        var (page, data) = GoalRoutes.Of(goal);
        switch (goal)
        {
            case GoalType.ADVANTURE:
                PauseMarch();
                Pages.showPage(page);
                break;
            case GoalType.QUEST or GoalType.RANK:
                ReachCampCity(page);
                break;
            case GoalType.GIFT:
                Util.EnterCity(BuildingGuide.CityAtHand, null);
                Pages.showPage(page);
                break;
            case GoalType.GUILD_DONATE or GoalType.LEGION_DONATE or GoalType.CHECK_HAS_GUILD:
                if (Util.TryEnterFunc(FunctionType.GUILD))
                    OpenGuild(page);
                break;
            case GoalType.PVP_TIMES:
                if (Util.TryEnterFunc(FunctionType.ARENARANK))
                    Pages.showPage(page);
                break;
            case GoalType.MINWAR_NUM:
                if (Util.TryEnterFunc(FunctionType.BIOGRAPHY))
                    Pages.showPage(page, PointAtMiniWar);
                break;
            case GoalType.QUEST_VISIT or GoalType.VISIT_HERO:
                buildings.Visit(cityID);
                break;
            case GoalType.SOUL_SHOP:
                MenuHelper.ShowSoulShop();
                break;
            case GoalType.NUM_CONTRIBUE or GoalType.NUM_FARM_BUILD:
                Pages.sendEvent(Const.UIEvents.EVENT_MAIN_GUIDE_QUEST);
                break;
            default:
                Open(page, data);
                break;
        }
    }

    protected override void Follow(Following on)
    {
        buildings = new BuildingGuide(Highlight);
        on.Hear<Const.MainUIGoalGoToGuide>(Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, order => GoToGuide(order.type, order.cityId));
        on.AtEnd(arrival.End);
        on.AtEnd(buildings.End);
    }

    private static void Open(string page, object? data)
    {
        if (data is ShopShowUIType shop)
        {
            MenuHelper.ShowShopRechargePanel(shop);
        }
        else if (page == GoalRoutes.CampPage)
        {
            PauseMarch();
            if (!Pages.isPageShowed(page))
                Util.EnterCamp(null);
        }
        else if (page.Length > 0)
        {
            Pages.showPage(page, data);
        }
    }

    private static void PauseMarch()
    {
        if (WorldManager.Player is { IsMoving: true, IsPause: false } army)
            army.Pause();
    }

    /// <summary>Another guide brings the army to the city of the camp; then the one of the goal takes over.</summary>
    private void ReachCampCity(string guide)
    {
        arrival.End();
        arrival.Hear(CampCityReached, () =>
        {
            arrival.End();
            Pages.showPage(guide);
        });
        Pages.showPage(CampCityGuide);
    }

    /// <summary>The player's own legion, or the list of legions for one who has none.</summary>
    private void OpenGuild(string page)
    {
        var guilds = Player.LGData;
        if (Player.GuildId == 0)
        {
            this.Ask(T.CSQueryGuildListReq, new CSQueryGuildListReq { Start = 0, End = LastListedGuild }, (SCQueryGuildListAck reply) =>
            {
                guilds.LegionLists.Clear();
                guilds.UpdateLegionLists(reply, () => Pages.showPage(page, reply));
            });
            return;
        }

        this.Ask(T.CSQuerySelfGuildInfoReq, new CSQuerySelfGuildInfoReq { First = !Player.ReqGuildInfo }, (SCQuerySelfGuildInfoAck reply) =>
        {
            if (reply.GuildInfo == null)
                MenuHelper.ShowChatTooFastIndicator(Util._T("LOC_UI_MAINUIGOAL_GET_GUILD_DETAIL_FAILED"));
            else
                guilds.UpdateMyLegionInfo(reply, () => Pages.showPage(page, new MenuHelper.DataWrapper<LegionType, bool>(LegionType.Legion_Details, false)));
        });
    }

    private void PointAtMiniWar(ActionResultType result)
    {
        if (result == ActionResultType.SUCCESS)
            Highlight.AskAndLight(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_MINWAR_BTN, GoalType.MINWAR_NUM);
    }
}
