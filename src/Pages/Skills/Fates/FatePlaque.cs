using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>One of the fates beside a hero's painting, with all whom it binds; it has its color while it takes effect.</summary>
public sealed class FatePlaque : UIButtonName
{
    public Sprite Plaque;
    public Label FateEffectLabel;

    /// <summary>Those who belong together; whoever is missing from the team is grey.</summary>
    public Image[] Heads;

    /// <summary>Shines behind one that takes effect.</summary>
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
