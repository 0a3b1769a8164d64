using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>Shows the heroes of a pool, one after the other. These are the heroes that the player can win in a hero draw from this pool.</summary>
public sealed class ForceFeastHeroChange : Component
{
    public HeroPainting Icon;
    public Image Ground;
    public Label? HeroName;

    private List<LocalHeroData> heroList = [];

    /// <summary>The hero that will be shown next, as an index into the pool's list of heroes.</summary>
    public int INDEX { get; private set; }

    /// <summary>Id of the hero that is currently shown.</summary>
    public int Shown { get; private set; }

    /// <summary>Id of the hero that will be shown next.</summary>
    public int Next => heroList[INDEX].BaseHeroData.Class;

    /// <summary>Selects a pool. Its featured hero is shown first, followed by the others from best to worst.</summary>
    public void Show(int poolid)
    {
        var known = FeastPoolTable.Instance.findById(poolid)?.Paint ?? [];
        heroList = [.. Util.GetPoolHerosByPoolId(poolid).OrderByDescending(hero => (known.Contains(hero.BaseHeroData.PaintID), hero.BaseHeroData.Star))];
        INDEX = 0;
    }

    /// <summary>
    /// Skips heroes until <see cref="Next"/> is a hero that no other pool shows. If other pools already show all heroes of this pool, skips none.
    /// </summary>
    /// <param name="seen">Ids of the heroes that other pools show.</param>
    public void PassOver(ICollection<int> seen)
    {
        if (heroList.TrueForAll(hero => seen.Contains(hero.BaseHeroData.Class)))
            return;
        while (seen.Contains(Next))
            INDEX = (INDEX + 1) % heroList.Count;
    }

    /// <summary>Preloads the portrait of the hero that will be shown next.</summary>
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
