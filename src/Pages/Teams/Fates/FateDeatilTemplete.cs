using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Tables;

namespace Hufu.Pages.Teams;

/// <summary>
/// Shows a fate of a hero, and the other heroes that the fate needs. A fate is a bonus for certain heroes who are in the same team.
/// </summary>
public sealed class FateDeatilTemplete : Component
{
    internal const float InactiveAlpha = 0.6f;

    public HeroInfoFateTemplete[] Templete;
    public Label FateName;
    public Label FateEffect;

    /// <summary>Shown if all required heroes are in the team.</summary>
    public Node Active;

    public void Show(EffectFateData fate, int heroClass, FateDetailInitData team, Action<LocalHeroData> bringIn)
    {
        Active.Active = fate.IsCompleteIn(team.Type, team.mTeamIndex);
        var name = Util._T(fate.Name);
        var caption = Util._T("LOC_UI_FATEDEATILLINFOUI_EFFECT");
        var effects = Util.Listed(fate.EffectTexts());
        FateName.Text = Active.Active ? $"[FDDD74]{name}[-]" : $"[7A706C]{name}[-]";
        FateEffect.Text = Active.Active ? $"[FEA03C]{caption}[-][FFFFFF]{effects}[-]" : $"[7A706C]{caption}{effects}[-]";
        FateName.Alpha = FateEffect.Alpha = Active.Active ? 1 : InactiveAlpha;
        var partners = fate.PartnersOf(heroClass);
        foreach (var (i, head) in Templete.Index())
        {
            head.Node.Active = i < partners.Count;
            if (i < partners.Count)
                head.Show(partners[i], team.Type, team.mTeamIndex);
            Events.Of(head).Click.Set(() => head.Seek(bringIn));
        }
    }
}
