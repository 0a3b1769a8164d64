/*
 * Runs the lesson page of one teacher, the Host, and holds the chosen student for the panels that
 * open on top of it. _prepare_ clears the previous choice, and Follow subscribes to changes and
 * draws both sides. SelectHeroNode reports a choice through SelectHero, after which ShowStudent
 * redraws everything that depends on the student. The panels read Host and Student from here, so
 * both must be current before a panel is shown.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Court;

/// <summary>Lets the player choose a student for a teacher, and shows the possible results of the lesson.</summary>
public sealed class CityMansionLearnUI : HostPage
{
    /// <summary>In the table of lesson awards, this value stands for "no student chosen".</summary>
    private const int NoStudent = 100;

    /// <summary>
    /// Matched by index with Awards and with the chances from the table.
    /// </summary>
    private static readonly string[] awardWords =
        ["LOC_UI_MANSION_LEARN_STUDENT_AWARD_N", "LOC_UI_MANSION_LEARN_STUDENT_AWARD_H", "LOC_UI_MANSION_LEARN_STUDENT_AWARD_X"];

    public Button CloseButton;
    public LearnHero TeacherHero;
    public RadarChart TeacherRadarChart;
    public SkillShelfView TeacherSkills;
    public FriendshipBar Friendship;

    /// <summary>Shows how many awards the player gets for a lesson. The number depends on the friendship with the teacher.</summary>
    public Label ReceiveGift;

    public Button EmptyButton;

    /// <summary>A text that asks the player to choose a student. Only visible while no student is chosen.</summary>
    public Node FirstNode;

    public LearnHero StudentHero;
    public SkillShelfView StudentSkills;
    public CityMansionLearnPropertyExps Exps;
    public Label LearnEffectDesc;

    /// <summary>The possible awards in three groups: common items, manuals, and items that only this teacher gives.</summary>
    public AwardStrip[] Awards;

    public Button LearnBtn;

    /// <summary>Opens the panel where the player chooses one attribute or one skill for the student to learn.</summary>
    public Button LearnTypeBtn;

    public CityMansionLearnSelectHero SelectHeroNode;
    public CityMansionLearnSelectLearnType SelectLearnType;
    public CityMansionLearnProperty LearnProperty;
    public CityMansionLearnSkill LearnSkill;

    /// <summary>
    /// Only the ID is stored, so Student looks up the hero's current data on each access. _prepare_
    /// resets it to 0.
    /// </summary>
    private long studentUid;

    public LocalHeroData? Student => Player.GetHeroByUid(studentUid);

    /// <summary>The panels of this page, topmost first.</summary>
    private StudyPanel[] Panels => [LearnProperty, LearnSkill, SelectLearnType, SelectHeroNode];

    public void SelectHero(LocalHeroData hero)
    {
        studentUid = hero.UID;
        ShowStudent();
    }

    protected override void _init_()
    {
        CloseButton.Click.Set(Return);
        LearnBtn.Click.Set(Study);
        // Opens the same kind of lesson as the hero list last showed: a student picked on the
        // skill tab starts with skills.
        LearnTypeBtn.Click.Set(() => SelectLearnType.Show(SelectHeroNode.IsProperty));
        Events.Of(StudentHero).Click.Set(() => SelectHeroNode.Show(refresh: false));
        EmptyButton.Click.Set(() =>
        {
            SelectHeroNode.Show(refresh: true);
            this.TellGuide(EVENT_CITY_MANSION_LEARN_EMPTY_BTN);
        });
    }

    protected override void _prepare_()
    {
        base._prepare_();
        studentUid = 0;
        // For the lesson panels, Hide also stops a running animation and clears its effects, so
        // nothing carries over to the next visit.
        foreach (var panel in Panels)
            panel.Hide();
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnHeroesChanged, Player.OnHeroSkillChanged], ShowStudent);
        on.Hear(Player.OnHeroFriendshipChanged, ShowFriendship);
        on.Every(1, ShowRests);
        TeacherHero.Show(Host.Likeness());
        // A host without a person gets a chart and a skill list made from default values.
        var master = Host.Person ?? new LocalHeroClassData();
        TeacherRadarChart.Show(new HeroAttributes(master.Strength, master.Leadership, master.Wisdom, master.Charm, master.Luck));
        TeacherSkills.Show(master.HeroSkills);
        ShowFriendship();
        ShowStudent();
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_CITY_MANSION_LEARN_TWO_BTN, SelectLearnType.BtnRoot);
        this.ShowGuide(DATA_CITY_MANSION_LEARN_EMPTY_BTN, EmptyButton);
        this.TellGuide(EVENT_CITY_MANSION_LEARN_SHOW_END);
    }

    protected override void Leave()
    {
        // Closes one panel at a time, the topmost first, and leaves the page only when none is
        // open. It calls Hide directly, so a lesson panel closes even during its animation, when
        // its own Close would do nothing.
        if (Array.Find(Panels, static panel => panel.Node.Active) is { } open)
            open.Hide();
        else
            Return();
    }

    private void Return() => Host.Open(Const.Menu.PAGE_CITY_MANSION_ACTION);

    private void ShowFriendship()
    {
        Friendship.Show(Host.Friendship);
        // Without friendship terms, the number shown is 1.
        ReceiveGift.Text = Util._T("LOC_UI_CITY_MANSION_LEARN_AWARD_NUMBER") + (Host.Friendship.Terms?.LearnAwardChance ?? 1);
    }

    private void ShowStudent()
    {
        var student = Student;
        var grade = student == null ? null : Host.GradeOf(student);
        EmptyButton.Node.Active = FirstNode.Active = student == null;
        StudentHero.Node.Active = LearnBtn.Node.Active = LearnTypeBtn.Node.Active = student != null;
        if (student != null)
            StudentHero.Show(student);
        LearnEffectDesc.Text = grade == null ? "" : LearnHeroForSelect.GetLearnStr(grade.Value);
        StudentSkills.Show(student?.HeroSkills ?? []);
        Exps.InitHeroData(Host, student);
        // The grade is null without a student, but also when GradeOf gives none for the chosen
        // hero; both cases use the NoStudent row.
        ShowAwards(grade ?? NoStudent);
        // Shows the new student's rest at once instead of waiting for the next one-second tick.
        ShowRests();
    }

    private void ShowRests()
    {
        TeacherHero.ShowRest(Host.BusySeconds);
        StudentHero.ShowRest(Student?.CdTime ?? 0);
    }

    private void ShowAwards(int grade)
    {
        // Finds the row whose star difference equals the grade exactly. Without such a row there
        // are no chances, so the captions stay empty while the items still appear.
        var chances = HeroLearningTable.Instance.find(row => row.HeroStarDifference == grade)?.LearnAwardPercent ?? [];
        var manuals = ItemPropTable.Instance.findByType(ItemType.ITEM_PROPERTY_BOOK)
            .Select(static book => Util.sGetCommonAwardInfo(book.ID, 0, AwardItemType.ITEM, isCertain: false));
        // The order must match awardWords and the chances. Since there are three groups, Awards
        // can't hold more than three strips without an index error. With chances 50 and 20, the
        // first two strips get captions and a third gets an empty one.
        IEnumerable<Util.CommonAwardItem>[] things =
            [Util.GetCommonAwardData([Host.Row.LearnAwardItem]), manuals, Util.GetCommonAwardData([Host.Row.LearnAwardDynamic])];
        for (var i = 0; i < Awards.Length; i++)
            Awards[i].Show(i < chances.Length ? $"{chances[i]}%{Util._T(awardWords[i])}" : "", things[i], withCounts: false);
    }

    private void Study()
    {
        if (Student is not { } student)
            return;
        // A resting student only causes a message; no request is sent and the page stays open.
        if (student.CdTime > 0)
            Tip.Say("LOC_UI_MANSION_LEARN_CURRENT_HERO_CD_ING");
        else
            this.Ask(MessageId.ReqHeroStudy, new ReqHeroStudy { HeroId = (ulong)student.UID, HeroClass = (uint)Host.Class }, Return);
    }
}
