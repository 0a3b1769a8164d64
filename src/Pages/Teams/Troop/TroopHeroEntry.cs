using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// A hero in the list of the troop page. Shows the hero's power and health, and the fates that the hero would help to activate. A fate is a bonus for
/// having certain heroes in one team. The player can switch to other views, which show the hero's teams, attributes or skills.
/// </summary>
public sealed class TroopHeroEntry : HeroListHeroEntry
{
    private static readonly (Color Ink, Color Edge) completing = (Color.Parse("1DFF7D"), Color.Parse("06381C"));
    private static readonly (Color Ink, Color Edge) helping = (Color.Parse("C9CCC8"), Color.Parse("1B2226"));

    private const float RoomForDutyMark = 36;

    public Label Value1;
    public Label Value2;
    public Node SelectFrame;
    public Sprite TeamTag;
    public Label TeamName;
    public Node DefaultInfo;
    public HeroDutyMark Duty;
    public Node FateObj;
    public Label[] FateLabels;

    /// <summary>Shows a hero.</summary>
    /// <param name="teamIndex">Index of the team or formation that contains the hero, or -1.</param>
    public void InitData(LocalHeroData hero, TroopPageType type, int teamIndex, HeroInfoType view)
    {
        InitData(hero, isShowGray: false, view, canStarUp: false);
        SelectFrame.Active = teamIndex >= 0;
        (TeamTag.SpriteName, TeamName.Text) = TeamRibbon.Of(type, teamIndex);
        DefaultInfo.Active = view == HeroInfoType.None;
        Duty.Show(hero);
        var kind = teamIndex < 0 ? FateTeamType.None : Util.GetTeamTypeByType(type);
        var health = hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_HEALTH, kind, teamIndex);
        Value1.Text = $"{Util._T("LOC_UI_RANK_LIST_POWER")} {hero.GetCurrentPowerOfBuff(kind, teamIndex)}";
        Value2.Text = $"{Util._T("LOC_UI_FONT_SANS_GENERALS_HP")} {health}";
    }

    /// <summary>Shows the fates (bonuses for having certain heroes in one team) that this hero would help to activate.</summary>
    /// <param name="hints">The fates, with the number of other heroes that each fate still needs.</param>
    public void UpdateFateLabels(IEnumerable<(EffectFateData Fate, int Others)> hints)
    {
        var used = 0;
        foreach (var (fate, missing) in hints.Take(FateLabels.Length))
        {
            var label = FateLabels[used++];
            var all = fate.HeroIds.Count(static id => id > 0);
            label.Text = missing == 0 ? Util._T(fate.Name) : $"{Util._T(fate.Name)} {all - missing}/{all}";
            (label.Color, label.OutlineColor) = missing == 0 ? completing : helping;
        }

        FateObj.Active = used > 0;
        FateObj.LocalPosition = FateObj.LocalPosition with { Y = Duty.Node.Active ? RoomForDutyMark : 0 };
        for (var i = 0; i < FateLabels.Length; i++)
            FateLabels[i].Node.Active = i < used;
    }
}
