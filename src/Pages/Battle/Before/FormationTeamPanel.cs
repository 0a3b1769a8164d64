/*
 * Draws one TeamChoice and lets the tabs move that same object to another row. Show stores the
 * choice and redraws it at once, while a tab click sets Row and redraws with counting numbers and
 * a fade. Both paths go through UpdateFormationSetting, which ends by raising OnShown. The choice
 * is shared with the caller of Show, so a tab click also changes the team that the caller submits.
 * Show has to run before a click is handled, because the handlers read the stored team.
 */
using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>
/// Shows the team for the next battle: its heroes, its total power, its leader's skills, and its fates (bonuses for certain heroes in the same team).
/// Tabs select another team.
/// </summary>
public sealed class FormationTeamPanel : Component
{
    /// <summary>Skills with this trigger id only work if their hero leads the team.</summary>
    private const int LeaderTrigger = 2;

    private const float FadeSeconds = 0.1f;

    public Node TabRoot;
    public UIButtonName[] Tabs;
    public FormationHeroEntry[] HeroList;
    public Label PowerNumber;
    public Label LeadershipNumber;
    public Label SoldierNumber;
    public Grid SkillRoot;
    public HeroInfoSkillButton[] LeaderSkillList;
    public Node NoLeaderSkill;
    public Grid FateGrid;
    public Label FateTemplete;
    public Button FateDetailBtn;

    /// <summary>
    /// Pool of cloned labels that grows when a team has more fates than before. Labels that aren't
    /// needed are hidden and reused later.
    /// </summary>
    private readonly List<Label> fateLabels = [];
    private readonly CountingNumber power;
    private readonly CountingNumber leadership;
    private TeamChoice team;

    public FormationTeamPanel()
    {
        power = new CountingNumber(shown => PowerNumber!.Text = $"{shown}");
        leadership = new CountingNumber(SetLeadership);
    }

    /// <summary>Called when another team is shown or the team's heroes have changed.</summary>
    public Action? OnShown { get; set; }

    public void Init()
    {
        UIButtonName.LetChoose(Tabs, ChangeTeamIndex);
        Door.To(FateDetailBtn, Const.Menu.PAGE_FATE_DETAIL_UI, OnClickFateDetailButton);
    }

    public void Show(TeamChoice choice)
    {
        team = choice;
        // Arena teams get no tabs, because TeamChoice fixes their row by the kind of battle: one
        // row for attack, another for defence.
        TabRoot.Active = team.Type == FateTeamType.PVE;
        UpdateFormationSetting(immediately: true);
    }

    protected override void OnUpdate()
    {
        power.Step(Time.RealDelta);
        leadership.Step(Time.RealDelta);
    }

    private static bool IsLeaderSkill(LocalHeroSkillData skill) =>
        HeroSkillSkillModelTable.Instance.findById(skill.BaseSkillData.ID) is { Trigger: LeaderTrigger };

    private void ChangeTeamIndex(int index)
    {
        // A click on the current tab must not replay the fade.
        if (index == team.Row)
            return;
        team.Row = index;
        UpdateFormationSetting(immediately: false);
    }

    private void UpdateFormationSetting(bool immediately)
    {
        UIButtonName.MarkChosen(Tabs, team.Row);
        for (var column = 0; column < HeroList.Length; column++)
            HeroList[column].InitData(team.HeroAt(column), team.Type, team.Row);
        power.Set(team.GetCurrentTeamPower(), immediately);
        leadership.Set(team.GetCurTeamLeaderShip(), immediately);
        SoldierNumber.Text = $"{team.Soldiers}";
        UpdateHeroFate();
        UpdateLeaderSkill();
        OnShown?.Invoke();
        if (immediately)
            return;
        FadeIn(HeroList);
        FadeIn(LeaderSkillList);
    }

    private void SetLeadership(int used)
    {
        var limit = BattleEntry.LeadershipLimit;
        LeadershipNumber.Text = $"{Verdict.Payable(used, used <= limit)}/{limit}";
    }

    private void UpdateHeroFate()
    {
        var used = 0;
        foreach (var (fate, isActive) in team.Fates())
        {
            // With 3 labels and 5 fates, two clones are added. If the next team has 2 fates, the
            // loop below hides the last three labels.
            if (used == fateLabels.Count)
                fateLabels.Add(FateTemplete.Node.Clone(FateGrid.Node).Get<Label>()!);
            var label = fateLabels[used++];
            label.Node.Active = true;
            label.Text = $"[{(isActive ? "F7E9BC" : "9BA5A3")}]{Util.GetItemName(Util._T(fate.Name))}[-]";
        }

        foreach (var spare in fateLabels.Skip(used))
            spare.Node.Active = false;
        FateGrid.Reposition();
    }

    private void UpdateLeaderSkill()
    {
        // Heroes leaves out empty slots, so the leader is the first hero present, and an empty
        // team yields no skills. Take comes before Where: with 3 buttons, a leader skill in fourth
        // place isn't shown.
        var skills = team.Heroes.FirstOrDefault()?.HeroSkills.Take(LeaderSkillList.Length).Where(IsLeaderSkill).ToList() ?? [];
        for (var i = 0; i < LeaderSkillList.Length; i++)
        {
            if (LeaderSkillList[i].Node.Active = i < skills.Count)
                LeaderSkillList[i].SetSkillButton(skills[i].BaseSkillData.ID, skills[i].SkillLevel);
        }

        NoLeaderSkill.Active = skills.Count == 0;
        SkillRoot.Reposition();
    }

    /// <summary>Fades in the components one after another, from left to right.</summary>
    private static void FadeIn(IReadOnlyList<Component> row)
    {
        // The fades overlap: the third component starts after about 0.067 s, before the first one
        // finishes at 0.1 s.
        for (var i = 0; i < row.Count; i++)
            MenuHelper.AddTweenAlpha(row[i].Node, FadeSeconds, 0, 1, delay: i * FadeSeconds / 3);
    }

    private void OnClickFateDetailButton()
    {
        // An empty team opens no page.
        if (team.Heroes is { Count: > 0 } heroes)
            MenuManager.Instance.showPage(Const.Menu.PAGE_FATE_DETAIL_UI, new FateDetailInitData(heroes, team.Type, team.PageType, team.Row));
    }
}
