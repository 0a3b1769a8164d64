using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Matchingproto;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Tells the player when countries go to war and when they have done with it.</summary>
public sealed class WarNews : PagePart
{
    /// <summary>So long his hand has rested before they come up.</summary>
    private const double CalmSeconds = 3;

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnWorldWarPrepared, TellPreparation);
        on.Hear(WorldData.Instance.OnWorldWarStarted, TellStart);
        on.Hear(WorldData.Instance.OnWorldWarEnded, TellEnd);
    }

    private void TellPreparation(WorldWarPrepare notice)
    {
        var news = Headline("LOC_WORLD_WAR_PREPARE", notice.Force1, notice.Force2);
        var war = WorldData.Instance.GetWorldWar(notice.WorldWarId);
        if (war != null)
        {
            var start = Wording.Hour(Timer.Now.AddSeconds(war.StartLeftTime));
            news += "\n" + Util.Fill("LOC_WORLD_WAR_PREPARE_CITY", ForceLook.Name(war.Force1), Util.CityName(war.City2), start);
        }

        CallToArms(news, notice.WorldWarId, isOld: () => (WorldData.Instance.GetWorldWar(notice.WorldWarId) ?? war) is { StartLeftTime: < 1 });
    }

    private void TellStart(WorldWarStartToOnline notice)
    {
        NetHelper.reqWorldWar();
        CallToArms(Headline("LOC_WORLD_WAR_START", notice.Force1, notice.Force2) + Place(notice.Worldwarid), notice.Worldwarid);
    }

    /// <summary>Who had troops there learns what they have done while he was elsewhere.</summary>
    private void TellEnd(WorldWarEnd notice)
    {
        if (WorldData.Instance.GetWorldWar(notice.WorldWarId) is not { IsBetweenCities: true })
            return;
        var news = $"{Headline("LOC_WORLD_WAR_END", notice.Force1, notice.Force2)}\n{WarOutcome.Of(notice)}";
        if (WarOutcome.DeedsIn(notice) is { } own)
            news += "\n" + Util.Fill("LOC_WORLD_WAR_OWN_DEEDS", own.Kill, own.Death);
        Tell(news);
    }

    private static string Headline(string key, uint attacker, uint defender) =>
        Util.Fill(key, ForceLook.Name((int)attacker), ForceLook.Name((int)defender));

    /// <summary>A line with the city that is fought over, if the war is known.</summary>
    private static string Place(ulong id) =>
        WorldData.Instance.GetWorldWar(id) is { } war ? "\n" + Util.Fill("LOC_WORLD_WAR_CITY", Util.CityName(war.City2)) : "";

    /// <summary>Leads him from the news to the war, unless its page is already up.</summary>
    private void CallToArms(string news, ulong war, Func<bool>? isOld = null)
    {
        if (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_WAR))
        {
            Tell(news, isOld: isOld);
            return;
        }

        news += "\n" + Util._T(Player.HasTeamFor(war) ? "LOC_WORLD_WAR_FOLLOW" : "LOC_WORLD_WAR_JOIN");
        if (BarrackSlots.GetCanReceiveNum() is > 0 and var recruits)
            news += "\n" + Util.Fill("LOC_WORLD_WAR_RECRUITS", recruits);
        Tell(news, () => StartTask(LightWay(war)), isOld);
    }

    /// <summary>Whoever has read of it elsewhere finds the button lit when he comes to the map, unless the war is over.</summary>
    private static IEnumerator<Wait> LightWay(ulong war)
    {
        Node? button;
        while ((button = TutorialSystem.Instance.GetData(Const.Menu.PAGE_WORLD_WAR_REPORT, Const.TutorialGuide.DATA_WORLD_WAR_REPORT_BUTTON)) is not { ActiveInTree: true })
            yield return Wait.Frame;
        if (WorldData.Instance.GetWorldWar(war) != null)
        {
            MenuManager.Instance.sendEvent(
                Const.UIEvents.EVENT_MAIN_UI_GOAL_SET_GUIDE_EFFECT,
                new Const.MainUIGoalSetGuideEffect(button, GoalType.ENTER_WORLD_WAR, button.GetInParents<Panel>()!));
        }
    }

    /// <summary>Whoever is still led by the guide only sees it run by; others hear it when they are back on the main screen and do nothing there.</summary>
    /// <param name="read">Called when he has put the news away.</param>
    /// <param name="isOld">What would only have been news before.</param>
    private void Tell(string news, Action? read = null, Func<bool>? isOld = null)
    {
        if (TutorialSystem.Instance.IsCompleteNewGuide())
            StartTask(Show());
        else
            Player.addLocalSystemMessage(ChatType.SystemChat, news.Replace('\n', ' '));

        IEnumerator<Wait> Show()
        {
            while (VSLoading.IsUnderWay || TutorialSystem.IsCelebrating || !ScreenChange.IsMainScreenFree || Time.RealNow - PlayerActivity.LastAt < CalmSeconds)
                yield return Wait.Frame;
            if (isOld?.Invoke() != true)
                MenuHelper.ShowMessageBoxInTurn(news, read, this);
        }
    }
}
