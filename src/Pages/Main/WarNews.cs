using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Matchingproto;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Tells the player when a war between countries is declared, begins or ends.</summary>
public sealed class WarNews : PagePart
{
    protected override void Follow(Following on)
    {
        on.Hear(WorldData.Instance.OnWorldWarPrepared, TellPreparation);
        on.Hear(WorldData.Instance.OnWorldWarStarted, TellStart);
        on.Hear(WorldData.Instance.OnWorldWarEnded, TellEnd);
    }

    private void TellPreparation(WorldWarPrepare war) => Tell("LOC_WORLD_WAR_PREPARE", war.Force1, war.Force2);

    private void TellStart(WorldWarStartToOnline war)
    {
        NetHelper.reqWorldWar();
        Tell("LOC_WORLD_WAR_START", war.Force1, war.Force2);
    }

    private void TellEnd(WorldWarEnd war)
    {
        if (WorldData.Instance.GetWorldWar(war.WorldWarId) is { IsBetweenCities: true })
            Tell("LOC_WORLD_WAR_END", war.Force1, war.Force2);
    }

    /// <summary>Whether a tutorial is guiding the player: the main one, or a later lesson.</summary>
    private static bool IsLed => !TutorialSystem.Instance.IsCompleteNewGuide()
        || MenuManager.Instance.ShowPanels.OfType<TutorialControllerBase>().Any(static lesson => !lesson.HasLetGo);

    /// <summary>Shows the news in a message box. During a tutorial, the news only appears in the chat and in the ticker.</summary>
    private void Tell(string key, uint attacker, uint defender)
    {
        var news = Util.Fill(key, ForceLook.Name((int)attacker), ForceLook.Name((int)defender));
        if (IsLed)
            Player.addLocalSystemMessage(ChatType.SystemChat, news);
        else
            StartTask(ShowAfterDuel(news));
    }

    private IEnumerator<Wait> ShowAfterDuel(string news)
    {
        while (VSLoading.IsUnderWay)
            yield return Wait.Frame;
        MenuHelper.ShowMessageBoxInTurn(news, owner: this);
    }
}
