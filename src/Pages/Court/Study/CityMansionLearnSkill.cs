using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>
/// The panel on which a teacher trains a skill of one of the player's heroes. Teachers can only train skills that they have themselves.
/// </summary>
public sealed class CityMansionLearnSkill : LessonPanel
{
    public HeroInfoSkillButton Skill;

    private int skillId;

    private LocalHeroSkillData Known => Page.Student!.FindUnlockedSkill(skillId) ?? new LocalHeroSkillData();

    public void Show(LocalHeroSkillData skill)
    {
        skillId = skill.BaseSkillData.ID;
        Node.Active = true;
    }

    protected override Lesson Reckon() => Lesson.InSkill(Page.Student!, Known);

    protected override void ShowSubject() => Skill.SetSkillButton(Known, Page.Student!, showLevel: true);

    protected override void Request() => this.Ask(
        done => NetHelper.ReqStudySkill(Page.Host.Class, Page.Student!.UID, skillId, done),
        (StudySkillAck reply) => Learnt(reply.IsCrit, reply.IsInsight),
        _ => Refused());
}
