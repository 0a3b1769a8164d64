using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the opponent from the first duel joins the player.</summary>
public sealed class SubmitSecendQuestGetNewHeroN1 : GiftHeroStep
{
    protected override ActivityParameter Gift => ActivityParameter.NEWGUID_TYPE2_GET_VS_BATTLE_HERO;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        yield return Wait.For(Present());
        yield return Report();
    }
}
