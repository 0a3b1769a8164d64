using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Announces that quests are available.</summary>
public sealed class ChooseFirstQuestActionUnlockN1 : GuideStep
{
    private const int Quests = 1;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Announce(Quests);
    }
}
