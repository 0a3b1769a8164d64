namespace Hufu.Pages.Tutorial;

/// <summary>
/// The choice of the first hero in the second variant of the guide. The chosen hero says the same two sentences as in the first variant, but in
/// reverse order. The effect for the new friendship is played between the two sentences.
/// </summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
