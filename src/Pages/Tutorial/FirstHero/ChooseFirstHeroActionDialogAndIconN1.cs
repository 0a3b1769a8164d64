namespace Hufu.Pages.Tutorial;

/// <summary>A variant for the guide's second track, where the icon appears without text.</summary>
public sealed class ChooseFirstHeroActionDialogAndIconN1 : ChooseFirstHeroActionDialogAndIcon
{
    protected override void ShowLine()
    {
    }
}
