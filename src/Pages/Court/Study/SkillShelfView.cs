using Hufu.Engine;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Court;

/// <summary>Some skills, in a grid that scrolls.</summary>
public sealed class SkillShelfView : Component
{
    public ScrollView View;
    public Grid SkillRoot;
    public HeroInfoSkillButton Template;

    private readonly List<HeroInfoSkillButton> buttons = [];

    /// <param name="choose">Without it a tap tells about the skill.</param>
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
