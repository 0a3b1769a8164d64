using System.Globalization;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Matchingproto;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>
/// Tells the player when countries go to war and when they have done with it. While he is busy elsewhere the news waits for the main screen.
/// </summary>
public sealed class WarNews : PagePart
{
    private const double Patience = 0.5;

    /// <summary>The latest of each war; what came before it is no news any more.</summary>
    private readonly OrderedDictionary<ulong, string> untold = [];

    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnWorldWarPrepared, TellPreparation);
        on.Hear(WorldData.Instance.OnWorldWarStarted, TellStart);
        on.Hear(WorldData.Instance.OnWorldWarEnded, TellEnd);
        on.Every(Patience, ShowNext);
        on.AtEnd(untold.Clear);
    }

    private void TellPreparation(WorldWarPrepare notice)
    {
        var news = Headline("LOC_WORLD_WAR_PREPARE", notice.Force1, notice.Force2);
        if (WorldData.Instance.GetWorldWar(notice.WorldWarId) is { } war)
        {
            var start = Timer.Now.AddSeconds(war.StartLeftTime).ToString("HH:mm", CultureInfo.InvariantCulture);
            news += "\n" + Util.Fill("LOC_WORLD_WAR_PREPARE_CITY", ForceLook.Name(war.Force1), Util.CityName(war.City2), start);
        }

        Tell(notice.WorldWarId, news);
    }

    private void TellStart(WorldWarStartToOnline notice)
    {
        NetHelper.reqWorldWar();
        Tell(notice.Worldwarid, Headline("LOC_WORLD_WAR_START", notice.Force1, notice.Force2) + Place(notice.Worldwarid));
    }

    private void TellEnd(WorldWarEnd notice)
    {
        if (WorldData.Instance.GetWorldWar(notice.WorldWarId) is { IsBetweenCities: true })
            Tell(notice.WorldWarId, Headline("LOC_WORLD_WAR_END", notice.Force1, notice.Force2) + Place(notice.WorldWarId));
    }

    private static string Headline(string key, uint attacker, uint defender) =>
        Util.Fill(key, ForceLook.Name((int)attacker), ForceLook.Name((int)defender));

    /// <summary>A line with the city that is fought over, if the war is known.</summary>
    private static string Place(ulong id) =>
        WorldData.Instance.GetWorldWar(id) is { } war ? "\n" + Util.Fill("LOC_WORLD_WAR_CITY", Util.CityName(war.City2)) : "";

    /// <summary>Whoever is still led by the guide only sees it run by.</summary>
    private void Tell(ulong war, string news)
    {
        if (!TutorialSystem.Instance.IsCompleteNewGuide())
        {
            Player.addLocalSystemMessage(ChatType.SystemChat, news.Replace('\n', ' '));
            return;
        }

        untold[war] = news;
        ShowNext();
    }

    /// <summary>Whoever looks at the page of a war wants to hear of it there.</summary>
    private static bool IsWelcome() => ScreenChange.IsMainScreenFree || MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_WAR);

    private void ShowNext()
    {
        if (untold.Count == 0 || !IsWelcome())
            return;
        var news = untold.GetAt(0).Value;
        untold.RemoveAt(0);
        MenuHelper.ShowMessageBoxPage(news);
    }
}
