using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Court;

/// <summary>The card of the teacher or of the student, with the time for which he still rests.</summary>
public sealed class LearnHero : HeroCard
{
    public Label CdTimeLabel;

    public static string GetLearnStr(int grade)
    {
        var (color, effect) = grade switch
        {
            > 0 => ("[FEA03C]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_2"),
            0 => ("[FFE48D]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_1"),
            _ => ("[FFFFFF]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_0"),
        };
        return $"{color}{Util._T("LOC_UI_MASION_LEARN_LEARN_EFFECT")}:{Util._T(effect)}[-]";
    }

    public void ShowRest(int seconds) => CdTimeLabel.Text = seconds > 0 ? Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true) : "";
}
