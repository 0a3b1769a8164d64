using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Out of the city hall.</summary>
public sealed class ChooseSecondQuestSecondBackN1 : WayStep
{
    protected override IEnumerator<Wait> Guide() => LeaveHall();
}
