using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Shows skills in a scrollable grid.</summary>
public sealed class SkillShelfView : Component
{
    public ScrollView View;
    public Grid SkillRoot;
    public HeroInfoSkillButton Template;

    private readonly List<HeroInfoSkillButton> buttons = [];

    /// <param name="choose">Called when a skill is clicked. If null, a click shows the skill's description.</param>
    public void Show(IReadOnlyList<LocalHeroSkillData> skills, Action<LocalHeroSkillData>? choose = null)
    {
        buttons.ShowCopies(skills, Template, SkillRoot, (button, skill) =>
        {
            button.SetSkillButton(skill.BaseSkillData.ID, skill.SkillLevel);
            if (choose != null)
                Events.Of(button).Click.Set(() => choose(skill));
        });

        View.ResetToStart();
    }
}
