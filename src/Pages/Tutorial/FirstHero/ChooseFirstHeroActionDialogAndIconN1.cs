namespace Hufu.Pages.Tutorial;

/// <summary>Shows only the animated icon, without a text. Variants 2 and 4 of the tutorial use this step.</summary>
public sealed class ChooseFirstHeroActionDialogAndIconN1 : ChooseFirstHeroActionDialogAndIcon
{
    protected override void ShowLine()
    {
    }
}
