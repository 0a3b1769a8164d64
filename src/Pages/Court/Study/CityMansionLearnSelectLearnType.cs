/*
 * Offers the lessons that the page's current teacher and student allow, on one tab for attributes
 * and one for skills. Show picks the tab and redraws; a choice then opens the page's LearnProperty
 * or LearnSkill panel above this one. Changes to the player's heroes redraw it as well.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Court;

/// <summary>
/// Lets the player choose what the student improves: an attribute that the teacher can teach, or one of the student's skills that the teacher has
/// too.
/// </summary>
public sealed class CityMansionLearnSelectLearnType : StudyPanel
{
    public Node BtnRoot;
    public UIButtonName PropertyButton;
    public UIButtonName SkillButton;
    public Node PropertyNode;
    public Node SkillNode;
    public HostAction[] PropertyButtons;
    public SkillShelfView Skills;
    public Node NoSkills;

    private bool isProperty;

    public void Show(bool isLearnProperty)
    {
        isProperty = isLearnProperty;
        Node.Active = true;
        // Tab clicks also come through Show while the panel is already active, so it redraws
        // explicitly.
        Refresh();
    }

    protected override void OnWake()
    {
        base.OnWake();
        UIButtonName.LetChoose([PropertyButton, SkillButton], tab => Show(tab == 0));
        foreach (var (place, button) in PropertyButtons.Index())
            Events.Of(button).Click.Set(() => ChooseProperty(place));
    }

    protected override void Follow(Following on) => on.Hear(Player.OnHeroesChanged, Refresh);

    protected override void Refresh()
    {
        UIButtonName.MarkChosen([PropertyButton, SkillButton], isProperty ? 0 : 1);
        PropertyNode.Active = isProperty;
        SkillNode.Active = !isProperty;
        foreach (var (place, button) in PropertyButtons.Index())
            button.Hinder(IsTaught(place) ? null : Util._T("LOC_STUDY_NOT_TAUGHT"));
        if (isProperty)
            return;
        var taught = Page.Host.Person?.HeroSkills ?? [];
        // Matches skills by ID but keeps the student's own entries, so the lesson panel gets the
        // student's skill and not the teacher's. Without a teacher's person or a student the list
        // is empty and NoSkills appears.
        var shared = Page.Student?.HeroSkills.FindAll(own => taught.Exists(skill => skill.BaseSkillData.ID == own.BaseSkillData.ID)) ?? [];
        Skills.Show(shared, Page.LearnSkill.Show);
        NoSkills.Active = shared.Count == 0;
    }

    /// <summary>
    /// A place beyond the end of Learnable yields 0 and so counts as not taught.
    /// </summary>
    private bool IsTaught(int place) => Page.Host.Row.Learnable.ElementAtOrDefault(place) == 1;

    private void ChooseProperty(int place)
    {
        if (IsTaught(place))
        {
            // Places start at 0 but property types at 1, so place 2 is passed as type 3;
            // LearnProperty subtracts the 1 again.
            Page.LearnProperty.Show((HeroPropertyType)(place + 1));
        }
        else
        {
            MenuHelper.Confirm(Util._T("LOC_UI_HERO_PROPERTY_CAN_NOT LEARN_TIP"), () =>
                MenuManager.Instance.showPage(PAGE_HERO_GUIDE_PROPERTY, place + 1), Util._T("LOC_UI_HERO_PROPERTY_CAN_NOT LEARN_BTN"));
        }
    }
}
