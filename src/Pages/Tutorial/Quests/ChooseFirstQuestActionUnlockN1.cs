using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells the player that quests are now available.</summary>
public sealed class ChooseFirstQuestActionUnlockN1 : GuideStep
{
    private const int Quests = 1;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Announce(Quests);
    }
}
