namespace Hufu.Pages.Tutorial;

/// <summary>The choice of the first hero on the guide's second track. The hero's lines and effects come in a different order.</summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
