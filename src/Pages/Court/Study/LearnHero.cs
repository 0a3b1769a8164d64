using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;

namespace Hufu.Pages.Court;

/// <summary>The card of the teacher or the student, with the time that they still have to rest.</summary>
public sealed class LearnHero : HeroCard
{
    public Label CdTimeLabel;

    public void ShowRest(int seconds) => CdTimeLabel.Text = seconds > 0 ? Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true) : "";
}
