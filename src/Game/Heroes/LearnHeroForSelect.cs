using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>
/// A card in the list from which the player chooses a hero for a lesson or a duel. Shows how long the hero must still rest and, for a lesson about
/// skills, which skills the hero shares with the teacher.
/// </summary>
public sealed class LearnHeroForSelect : HeroCard
{
    /// <summary>The node that receives taps on the card.</summary>
    public Node Background;

    /// <summary>
    /// Shows what the hero's troop is doing. Hidden while the hero rests, because the card then shows how long the hero must still rest.
    /// </summary>
    public HeroDutyMark Duty;

    /// <summary>Shown while the hero rests, with the remaining time.</summary>
    public Node Rest;

    public Label CdTimeLabel;

    /// <summary>Ends the hero's rest at once. The button's text shows the price.</summary>
    public Button ClearCdButton;

    /// <summary>Shows the skills that both the hero and the teacher have.</summary>
    public Node Taught;

    public Grid SkillRoot;

    /// <summary>Icons of the skills that both the hero and the teacher have.</summary>
    public Sprite[] Skills;

    public Node EffectPlate;
    public Label LearnEffect;
    public Node? Selected;

    private float sinceRefresh;

    /// <summary>Returns a text that says how well a hero learns in a lesson: fair, good or excellent.</summary>
    /// <param name="sub">Below 0: fair. 0: good. Above 0: excellent.</param>
    public static string GetLearnStr(int sub)
    {
        var (color, effect) = sub switch
        {
            > 0 => ("[FEA03C]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_2"),
            0 => ("[FFE48D]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_1"),
            _ => ("[FFFFFF]", "LOC_UI_MASION_LEARN_LEARN_EFFECT_0"),
        };
        return $"{color}{Wording.Value(Util._T("LOC_UI_MASION_LEARN_LEARN_EFFECT"), Util._T(effect))}[-]";
    }

    /// <summary>Shows a hero, and the skills that the hero can train with the teacher.</summary>
    /// <param name="heroClass">Class id of the hero who teaches. Ignored if <paramref name="isProperty"/> is true.</param>
    /// <param name="isProperty">True to show no skills, for example because the lesson trains attributes.</param>
    public void InitHeroData(int heroClass, LocalHeroData hero, bool isProperty)
    {
        Selected?.Active = false;
        EffectPlate.Active = false;
        Show(hero);
        Taught.Active = !isProperty;
        UpdateCdTime();
        if (isProperty)
            return;

        var taught = HeroHeroClassTable.Instance.findById(heroClass)?.SkillID ?? [];
        var shared = hero.HeroSkills.FindAll(skill => taught.Contains(skill.BaseSkillData.ID));
        for (var i = 0; i < Skills.Length; i++)
        {
            Skills[i].Node.Active = i < shared.Count;
            if (i < shared.Count)
                Skills[i].SpriteName = shared[i].BaseSkillData.IconID;
        }

        SkillRoot.Reposition();
    }

    /// <summary>Shows on the card how well the hero would learn from the teacher.</summary>
    /// <param name="sub">How well the hero would learn. Below 0: fair. 0: good. Above 0: excellent.</param>
    /// <param name="isSameName">Whether the hero and the teacher are the same person. This is possible, because players can own cards of heroes who
    /// are also teachers. Such a hero learns better, and the card says so.</param>
    public void SetLearnEffect(int sub, bool isSameName)
    {
        EffectPlate.Active = true;
        LearnEffect.Text = (isSameName ? Util._T("LOC_UI_MANSION_LEARN_COMMON_NAME") + "\n" : "") + GetLearnStr(sub);
    }

    public void UpdateCdTime()
    {
        var left = HeroData.CdTime;
        Rest.Active = left > 0;
        Duty.Show(Rest.Active ? null : HeroData);
        HeroPaint.StandAbove(Rest.Active ? CdTimeLabel.Node : Taught.Active ? Taught : null);
        if (!Rest.Active)
            return;
        CdTimeLabel.Text = Util.Fill("LOC_HERO_RESTED_IN", Util.ConvertSecondToCdTime(left, showHour: left >= TimeSpan.SecondsPerHour, showSecond: true));
        ClearCdButton.Text = RestPrice.Tell("LOC_HERO_END_REST", left);
    }

    protected override void OnUpdate()
    {
        if (HeroData == null || (sinceRefresh += Time.RealDelta) <= 1)
            return;
        sinceRefresh = 0;
        UpdateCdTime();
    }
}
