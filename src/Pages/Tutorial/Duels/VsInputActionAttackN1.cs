using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>The heroes charge, and the player plans his attacks while somebody tells him how.</summary>
public sealed class VsInputActionAttackN1 : DuelLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Charge();
        IsBroken = true;
    }
}
