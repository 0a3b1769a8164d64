namespace Hufu.Pages.Tutorial;

/// <summary>
/// The choice of the first hero in the second variant of the guide. The hero's two lines are in reverse order, and the effect for the new friendship
/// is played between them.
/// </summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
