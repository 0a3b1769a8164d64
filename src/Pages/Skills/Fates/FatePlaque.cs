using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>
/// A fate (a bonus for certain heroes who fight together) in the list beside a hero's picture. Shows the portraits of these heroes. Gray while the
/// fate isn't active.
/// </summary>
public sealed class FatePlaque : UIButtonName
{
    public Sprite Plaque;
    public Label FateEffectLabel;

    /// <summary>Portraits of all heroes who must be in the team to activate the fate. Heroes who are missing from the team are gray.</summary>
    public Image[] Heads;

    /// <summary>Glow behind an active fate.</summary>
    public Node Shine;

    public void Show(EffectFateData fate, bool isLit, FateTeam team)
    {
        InitName(Util._T(fate.Name));
        FateEffectLabel.Text = string.Join('\n', fate.EffectTexts());
        Plaque.Gray = !isLit;
        Shine.Active = isLit;
        var bound = fate.PartnersOf(0);
        foreach (var (place, head) in Heads.Index())
        {
            head.Node.Active = place < bound.Count;
            if (place >= bound.Count)
                continue;
            var heroClass = bound[place].ID;
            head.Texture = ResourceManager.getHeroIconByClass(heroClass);
            head.Gray = !isLit && !team.Members.Exists(member => member.BaseHeroData.Class == heroClass);
        }
    }
}
