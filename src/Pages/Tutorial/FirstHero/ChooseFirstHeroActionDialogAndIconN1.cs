namespace Hufu.Pages.Tutorial;

/// <summary>Shows only the animated icon, without a text. The second variant of the tutorial uses this step.</summary>
public sealed class ChooseFirstHeroActionDialogAndIconN1 : ChooseFirstHeroActionDialogAndIcon
{
    protected override void ShowLine()
    {
    }
}
