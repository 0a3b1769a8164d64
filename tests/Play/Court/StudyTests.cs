/*
 * Plays lessons in which a befriended hero of a city's mansion teaches one of the player's heroes.
 * The tests reach the page with OpenStudy, pick a student with ChooseFirst, and then take a
 * general lesson, a lesson in an attribute or one in a skill. A lesson makes both the student and
 * the teacher rest, and much of the checking concerns these two rests, which block the next lesson
 * with different messages. Where a state is hard to reach by playing, Arrange sets it on the
 * server's side.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Quests;
using Hufu.Game.World;
using Hufu.LocalServer.Court;
using Hufu.Pages.Court;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Court;

/// <summary>Tests the lessons that the heroes in a city's mansion give to the player's own heroes.</summary>
public sealed class StudyTests : CourtJourney
{
    private const string Study = PAGE_CITY_MANSION_LEARN;
    private const int Charm = 3;

    [Fact]
    public void A_resting_hero_can_study_after_his_rest_was_bought_off_and_then_rests_with_his_teacher()
    {
        Befriend(LiuBei, 0, 0);
        var page = OpenStudy();
        Keep("court-study-empty");
        Assert.False(page.LearnBtn.Node.Active);
        var student = ChooseFirst(page);
        Assert.Equal((LiuBei, LearnHeroForSelect.GetLearnStr(1)), (student.BaseHeroData.Class, page.LearnEffectDesc.Text));
        Assert.StartsWith("45%", page.Awards[0].Desc.Text);
        // On the server the rest is stored as the time at which it ends, so 170 seconds of rest
        // are written as now + 170.
        Arrange(ruler => ruler.Heroes.Find((ulong)student.UID)!.CdTime = ruler.Realm.Now + 170);
        Keep("court-study");
        Refused(page.LearnBtn.Node, "LOC_UI_MANSION_LEARN_CURRENT_HERO_CD_ING");

        var gold = Gold;
        Tap(page.StudentHero);
        Keep("court-students");
        Tap(Rows<LearnHeroForSelect>(page.SelectHeroNode.HeroWrapContent)[0].ClearCdButton);
        Agree(Util.Fill("LOC_UI_COMMON_REFRESH_HERO_CD", RestPrice.Of(170), Wording.Within(Util._T("LOC_UI_COMMON_SPECIAL_MONEY"))));
        // The price depends on the seconds left and is computed from the same 170 as in the
        // question. Buying off the rest sets the student's CdTime to 0, which lets the lesson
        // below start.
        Assert.Equal((gold - RestPrice.Of(170), 0), (Gold, page.Student!.CdTime));
        PlayedGame.Escape();

        Tap(page.LearnBtn);
        TakeAward();
        var visit = AwaitVisit();
        Assert.Equal((9, true, true, "5/100"), (Host.LessonsLeft, page.Student.CdTime > 3000, visit.Busy.Node.Active, visit.Friendship.ExpNum.Text));
        // The student was refused earlier for his own rest. This time the visit's button is
        // blocked because the teacher is resting.
        Refused(visit.LearnButton.Node, "LOC_UI_CITY_MANSION_HERO_CD_TIP");
    }

    [Fact]
    public void The_rest_of_a_teacher_counts_down_beside_his_city_on_the_map()
    {
        const uint LastSeconds = 3;
        Befriend(LiuBei, 0, 0);
        var page = OpenStudy();
        ChooseFirst(page);
        Tap(page.LearnBtn);
        TakeAward();
        AwaitVisit();
        Back(Visit);
        Back(Guests);
        LeaveByTheGate();
        WorldCameraController.Instance!.moveToBottom(triggerBySelf: true);
        var name = WorldNamePanel.Instance!.Node.Find($"CityName{Capital}")!.Get<WorldCityNamePanelName>()!;
        var teacher = name.VisitHero.Node.Find($"{LiuBei}")!.Get<VisitingHero>()!;
        game.Until(() => teacher.Rest.Node.ActiveInTree);
        var left = teacher.Rest.SecondsLeft;
        // The two values may be read on different sides of a tick, so a difference of one second
        // is allowed.
        Assert.InRange(Util.GetHeroCdTime(LiuBei) - left, -1, 1);
        game.Until(() => teacher.Rest.SecondsLeft == left - 2);
        // Waits for the text one second before it is due: with 3,400 seconds at first, the count
        // has reached 3,398 and the text for 3,397 must appear.
        game.See(teacher.Rest.Write(left - 3));
        Keep("court-teacher-on-map");

        var resting = teacher.Name.Text;
        // UserLearnVsCD is the remaining rest in seconds. All but the last three pass at once, and
        // the countdown runs through those on the map.
        Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Get<Lessons>().Show().CdInfo.Single(rest => rest.HeroClass == LiuBei).UserLearnVsCD) - LastSeconds));
        // Sends the lessons again, so that the map learns about the shortened rest and doesn't go
        // on counting from the old value.
        Arrange(ruler => ruler.Push(MessageId.ReqUserLearnVsCD, ruler.Get<Lessons>().Show()));
        game.Until(() => !teacher.Rest.Node.Active);
        Assert.NotEqual(resting, teacher.Name.Text);
    }

    [Fact]
    public void A_lesson_in_an_attribute_brings_at_least_what_was_shown()
    {
        Befriend(LiuBei, 0, 0);
        var page = OpenStudy();
        var student = ChooseFirst(page);
        // The 25 points bring the attribute close to its first level, so that a single lesson
        // raises it and the effect of a new level can be checked.
        Arrange(ruler => ruler.Heroes.Find((ulong)student.UID)!.ExtraCharm = new HeroAttr { Exp = 25 });
        Tap(page.LearnTypeBtn);
        Keep("court-lesson-kinds");
        Tap(page.SelectLearnType.PropertyButtons[Charm]);
        var panel = page.LearnProperty;
        // Computed before the lesson, because the lesson changes the student's points.
        var promised = Lesson.InProperty(page.Host, page.Student!, Charm);
        Assert.Equal($"{25 + promised.Gain} (25+{promised.Gain})", panel.ExpValue.Text);

        game.World.Interference.Refuse(MessageId.ReqStudyProperty, ErrorCode.DataError);
        Tap(panel.LearnButton);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.DataError));
        game.World.Interference.Refuse(MessageId.ReqStudyProperty, ErrorCode.NoError);
        PlayedGame.Tap(panel.LearnButton.Node);
        game.Until(() => panel.EffectWuWeiObj.Active);
        PlayedGame.Step(8);
        PlayedGame.Keep("court-lesson");
        game.Until(() => !panel.IsAnimating);
        Assert.Equal((Wording.Level(1), true), (panel.CurrentLevel.Text, panel.EffectWuWeiUpObj.Active));
        // Level 1 uses up 30 points, so the gain is what is left, plus 30, minus the 25 from the
        // start. With a gain of 10, 35 points leave 5, and 5 + 30 - 25 is 10 again. A lesson may
        // also bring double.
        Assert.Contains(page.Student!.ExtraCharmExp + 30 - 25, (int[])[promised.Gain, 2 * promised.Gain]);
        Tap(panel.LearnButton);
        ReadBox(Util._T("LOC_UI_LEARN_HERO_CLASS_CD"));
    }

    [Fact]
    public void A_shared_skill_is_taught_to_those_who_have_it()
    {
        Befriend(LiuBei, 0, 0);
        var page = OpenStudy();
        Tap(page.EmptyButton);
        var list = page.SelectHeroNode;
        var all = list.HeroList.Count;
        Assert.False(list.Scene.Node.Active, "A picture lies below rows.");
        Tap(list.SkillButton);
        Assert.True(list.Scene.Node.Active, "A single row leaves the window half empty.");
        Keep("court-students-skill");
        // The filter must drop at least one hero and keep at least one, otherwise it would prove
        // nothing.
        Assert.InRange(list.HeroList.Count, 1, all - 1);
        Tap(Rows<LearnHeroForSelect>(list.HeroWrapContent)[0].Background);
        Tap(page.LearnTypeBtn);
        var skill = page.SelectLearnType.Skills.SkillRoot.ChildAt(0)!.Get<HeroInfoSkillButton>()!;
        var before = SkillProgress.Of(page.Student!.FindUnlockedSkill(skill.SkillId)!).Total;
        Tap(skill);
        Keep("court-skill-lesson");
        Tap(page.LearnSkill.LearnButton);
        game.Until(() => !page.LearnSkill.IsAnimating);
        // The total over all levels is compared, because the points within a level start again
        // when the skill rises. The lesson must bring 60 or more.
        Assert.True(SkillProgress.Of(page.Student.FindUnlockedSkill(skill.SkillId)!).Total >= before + 60);

        // Ends the teacher's rest but not the student's. The next refusal is therefore about the
        // student, with another text than in the lesson above.
        Arrange(static ruler => ruler.Get<Lessons>().BuyOff(LiuBei, ruler.Realm.Tables.Get<QuestQuestCommonInfoTable>().row(0)));
        Tap(page.LearnSkill.LearnButton);
        ReadBox(Util._T("LOC_UI_LEARN_HERO_CD"));
        PlayedGame.Escape();
        PlayedGame.Escape();
        Back(Study);
        game.Await(Visit);
    }

    private CityMansionLearnUI OpenStudy()
    {
        Tap(VisitHero(LiuBei).LearnButton);
        return game.Await<CityMansionLearnUI>(Study);
    }

    /// <summary>
    /// Picks the hero in the first row of the window and returns the student that the page then
    /// holds. The window must have at least one row.
    /// </summary>
    private Game.State.LocalHeroData ChooseFirst(CityMansionLearnUI page)
    {
        Tap(page.EmptyButton);
        Tap(Rows<LearnHeroForSelect>(page.SelectHeroNode.HeroWrapContent)[0].Background);
        return page.Student!;
    }
}
