namespace Hufu.Pages.Tutorial;

/// <summary>On the second track the hero first steps forward, and then swears his oath.</summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
