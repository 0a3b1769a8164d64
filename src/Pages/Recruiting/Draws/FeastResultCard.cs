using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Recruiting;

/// <summary>The card of a hero that the player has won in a hero draw. The hero is hidden until the card is turned over.</summary>
public sealed class FeastResultCard : Component
{
    public HeroListHero Face;
    public Label CostLabel;
    public Label? Line;
    public Label? Summary;

    /// <summary>Shown if the player already has the hero: says what happens to the second copy of the hero.</summary>
    public Node Twin;

    /// <summary>Glow effects for heroes with three, four and five stars, in this order. Only the effect for this hero's stars is shown.</summary>
    public Node[] Auras;

    public int Star => Face.HeroData.BaseHeroData.Star;

    public bool IsGoldCard => Star >= RankEffects.Gold;

    public bool IsShown { get; private set; }

    /// <param name="isTwin">True if the player had this hero before the draw, or if an earlier card of the draw shows the same hero.</param>
    public void InitHeroData(LocalHeroData heroData, bool isTwin)
    {
        Newcomers.Met(heroData);
        Face.InitHeroData(heroData);
        Twin.Active = isTwin;
        CostLabel.Text = HeroTexts.Cost(heroData.BaseHeroData.CaptainPoint);
        Line?.Text = Util._T(heroData.BaseHeroData.BattleLine);
        Summary?.Text = Util._T(heroData.BaseHeroData.Desc);
        Auras.PutOut();
        IsShown = Node.Active = false;
    }

    public void Play(string clip)
    {
        Node.Active = true;
        Node.GetOrAdd<ClipPlayer>().Play(clip);
    }

    /// <summary>Reveals the hero with the given animation. Further calls do nothing.</summary>
    public void Show(string clip)
    {
        if (IsShown)
            return;
        IsShown = true;
        Play(clip);
        Auras.Light(Star);
    }
}
