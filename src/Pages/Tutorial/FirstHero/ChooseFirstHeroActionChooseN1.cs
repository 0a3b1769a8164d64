namespace Hufu.Pages.Tutorial;

/// <summary>
/// The choice of the first hero in the second variant of the guide. After the choice, the same two sentences about the hero appear as in the first
/// variant, but in reverse order. Between them, a visual effect shows that the hero is now the player's friend.
/// </summary>
public sealed class ChooseFirstHeroActionChooseN1 : ChooseFirstHeroActionChoose
{
    protected override bool IsBondFirst => false;

    protected override float ReturnSeconds => 0.3f;
}
