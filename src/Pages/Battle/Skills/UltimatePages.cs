using Hufu.BattleView;

namespace Hufu.Pages.Battle;

/// <summary>Joins the panel of the ultimate skills and their skip button to the stage, and makes the pages give way to its shows.</summary>
internal sealed class UltimatePages : IUltimatePages
{
    private readonly BattleUIManager pages;

    public UltimatePages(BattleUIManager pages, SkillManager skills)
    {
        this.pages = pages;
        pages.GetPage<BattleUISkillSkip>(BattleUIType.BATTLE_UI_SKILL_SKIP).OnSkipSkill += skills.OnInterruptCurrentSkill;
        pages.GetPage<BattleUIGame>(BattleUIType.BATTLE_UI_GAME).PlayerSkillPanel.Cast += id =>
        {
            skills.LoadSkill([id]);
            skills.CastSkill(id);
        };
    }

    private BattleUIBlack Black => pages.GetPage<BattleUIBlack>(BattleUIType.BATTLE_UI_BLACK);

    /// <summary>A battle that was decided during the show brings no pages back.</summary>
    public void ShowFight(bool isShown)
    {
        isShown &= !GamePlay.Instance!.IsDecided;
        Switch(BattleUIType.BATTLE_UI_GAME, isShown);
        Switch(BattleUIType.BATTLE_UI_LEGIONS, isShown);
    }

    public void ShowSkip(bool isShown) => Switch(BattleUIType.BATTLE_UI_SKILL_SKIP, isShown);

    public void ShowBlack(Action whenBlack) => pages.ShowPage(BattleUIType.BATTLE_UI_BLACK, whenBlack);

    public void ShowBlackImmediately() => Black.ShowImmediately();

    public void HideBlack(bool atOnce)
    {
        if (atOnce)
            Black.HideImmediately();
        else
            Black.Hide();
    }

    private void Switch(BattleUIType page, bool isShown)
    {
        if (isShown)
            pages.ShowPage(page);
        else
            pages.HidePage(page);
    }
}
