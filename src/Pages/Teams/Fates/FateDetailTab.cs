using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// The tab of a team member. Shows the number of the hero's fates (bonuses for certain heroes in the same team), and how many of them are active.
/// </summary>
public sealed class FateDetailTab : UIButtonName
{
    public HeroInfoFateTemplete Head;
    public Label FateNumber;
    public Label FateUnlockNum;
    public Button DeleteBtn;

    public void Show(HeroHeroClassData character, FateDetailInitData team)
    {
        var active = EffectData.Instance.GetBaseFateDataByClass([character.ID]).Count(fate => fate.IsCompleteIn(team.Type, team.mTeamIndex));
        Head.Show(character, isTeamIn: true);
        InitName(Util._T(character.Name1));
        FateNumber.Text = Util.Fill("LOC_UI_FONT_SANS_FATE_DETAIL_NUMBER", character.Fate.Length);
        FateUnlockNum.Text = Util.Fill("LOC_UI_FONT_SANS_FATE_DETAIL_UNLOCK_NUMBER", active);
        FateUnlockNum.Alpha = active > 0 ? 1 : FateDeatilTemplete.InactiveAlpha;
    }
}
