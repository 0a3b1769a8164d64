namespace Hufu.Pages.Tutorial;

/// <summary>
/// The choice of the first hero in the second variant of the guide. Here the chosen hero says the second of their two sentences first. The effect for
/// the new friendship is played between the sentences.
/// </summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
