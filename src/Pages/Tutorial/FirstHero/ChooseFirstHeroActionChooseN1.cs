namespace Hufu.Pages.Tutorial;

/// <summary>The choice on the guide's second track, with a different order of the hero's lines and effects.</summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
