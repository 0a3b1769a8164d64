using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;

namespace Hufu.Pages.Recruiting;

/// <summary>A hero who was drawn. He is hidden until his card is turned.</summary>
public sealed class FeastResultCard : Component
{
    public HeroListHero Face;
    public Label CostLabel;
    public Label? Line;
    public Label? Summary;

    /// <summary>Says what becomes of a hero who serves the player already.</summary>
    public Node Twin;

    /// <summary>What shines around him, by rank.</summary>
    public Node[] Auras;

    public int Star => Face.HeroData.BaseHeroData.Star;

    public bool IsGoldCard => Star >= RankEffects.Gold;

    public bool IsShown { get; private set; }

    /// <param name="isTwin">He served the player already, or came with an earlier card.</param>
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

    /// <summary>Reveals him with a clip, once.</summary>
    public void Show(string clip)
    {
        if (IsShown)
            return;
        IsShown = true;
        Play(clip);
        Auras.Light(Star);
    }
}
