using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>Shows the heroes of a pool in turn.</summary>
public sealed class ForceFeastHeroChange : Component
{
    public HeroPainting Icon;
    public Image Ground;
    public Label? HeroName;

    private List<LocalHeroData> heroList = [];

    /// <summary>The place of the hero who comes next.</summary>
    public int INDEX { get; private set; }

    /// <summary>The class of the hero who is to be seen.</summary>
    public int Shown { get; private set; }

    /// <summary>The class of the hero who comes next.</summary>
    public int Next => heroList[INDEX].BaseHeroData.Class;

    /// <summary>Begins with the hero whom the pool is known for; the best follow him.</summary>
    public void Show(int poolid)
    {
        var known = FeastPoolTable.Instance.findById(poolid)?.Paint ?? [];
        heroList = [.. Util.GetPoolHerosByPoolId(poolid).OrderByDescending(hero => (known.Contains(hero.BaseHeroData.PaintID), hero.BaseHeroData.Star))];
        INDEX = 0;
    }

    /// <summary>Heroes who are to be seen elsewhere wait for a later turn.</summary>
    public void PassOver(ICollection<int> seen)
    {
        if (heroList.TrueForAll(hero => seen.Contains(hero.BaseHeroData.Class)))
            return;
        while (seen.Contains(Next))
            INDEX = (INDEX + 1) % heroList.Count;
    }

    /// <summary>Has the painting of whoever comes next ready.</summary>
    public void ExpectNext()
    {
        if (heroList.Count > 0)
            Icon.Expect(Next);
    }

    public void SetHeroIcon()
    {
        Icon.Gray = Ground.Gray = false;
        if (heroList.Count == 0)
            return;
        var hero = heroList[INDEX];
        Shown = hero.BaseHeroData.Class;
        Icon.Show(Shown);
        Ground.Texture = HeroLook.Of(hero.BaseHeroData).Ground;
        HeroName?.Text = HeroTexts.Name(hero);
        INDEX = (INDEX + 1) % heroList.Count;
    }

    public void SetHeroGray() => Icon.Gray = Ground.Gray = true;
}
