/*
 * Shows one condition of a task with its icon, title, progress and a coloured verdict. Both the
 * number and the verdict are worked out from the heroes passed to Show, so it must be called again
 * when the choice of heroes changes.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Adventures;

/// <summary>One condition of a task, and whether the chosen heroes meet it.</summary>
public sealed class GovernanceRow : Component
{
    public Sprite Icon;
    public Label Title;
    public Label Number;
    public Label State;

    public void Show(GovernanceCondition condition, IReadOnlyList<LocalHeroData> heroes)
    {
        Icon.SpriteName = condition.Icon;
        Title.Text = condition.Title;
        // A sum is checked first: heroes with 40 and 35 against a demand of 100 give 75 before the
        // slash and 100 after it. Conditions that are neither a sum nor about sex show no number,
        // only the verdict.
        Number.Text = condition switch
        {
            { IsSum: true } => $"{Util.GetNumber(heroes.Sum(condition.ValueOf))}/{Util.GetNumber(condition.Value)}",
            { Kind: GovernanceDemand.Sex } => Util._T(condition.Value == (int)SexType.MALE ? "LOC_UI_FONT_COMMON_NAN" : "LOC_UI_FONT_COMMON_NV"),
            _ => "",
        };
        State.Text = condition.IsMet(heroes)
            ? AdventureLook.Colored(Verdict.Good, "LOC_UI_FONT_SANS_ADV_GOVERANCE_MANZHU")
            : AdventureLook.Colored(Verdict.Bad, "LOC_UI_FONT_SANS_ADV_GOVERANCE_NO_MANZU");
    }
}
