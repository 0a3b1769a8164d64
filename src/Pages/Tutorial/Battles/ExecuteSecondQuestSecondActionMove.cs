using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player to the next bandits, and replaces the bandits' talk with the tutorial's own text.</summary>
public sealed class ExecuteSecondQuestSecondActionMove : QuestBattleStep
{
    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (Bandits == null || HasMetBandits)
            yield break;
        yield return RideToBandits();
        yield return Wait.Until(static () => MenuManager.Instance.getPageState(TalkPage) == MenuPanel.Status.SHOW);
        MenuManager.Instance.hidePage(TalkPage);
        Say();
    }
}
