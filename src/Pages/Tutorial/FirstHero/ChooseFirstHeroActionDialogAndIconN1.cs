namespace Hufu.Pages.Tutorial;

/// <summary>On the second track the icon appears without text.</summary>
public sealed class ChooseFirstHeroActionDialogAndIconN1 : ChooseFirstHeroActionDialogAndIcon
{
    protected override void ShowLine()
    {
    }
}
