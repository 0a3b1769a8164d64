namespace Hufu.Pages.Tutorial;

/// <summary>Lets the player choose their first hero, in variants 2 and 4 of the tutorial.</summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
