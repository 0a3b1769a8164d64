using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player leaves the city hall.</summary>
public sealed class ChooseSecondQuestSecondBackN1 : WayStep
{
    protected override IEnumerator<Wait> Guide() => LeaveHall();
}
