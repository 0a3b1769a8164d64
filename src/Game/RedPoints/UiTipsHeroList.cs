using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>
/// Finds reasons for a red dot on the button of the hero list: the player has new heroes, can exchange souls for a hero, or can activate a hero's
/// bonus in the atlas.
/// </summary>
public sealed class UiTipsHeroList
{
    private static List<long> NewHeroes => Player.NewHeroes;

    /// <summary>Number of heroes that the player can summon with collected souls.</summary>
    public int SoulNum { get; private set; }

    public bool IsHeroListTipActive()
    {
        UpdateSoulList(Player.GeneralSoul);
        return NewHeroes.Count > 0 || SoulNum > 0 || Player.IsShowRed();
    }

    public void UpdateSoulList(IReadOnlyDictionary<int, GeneralSoulData> souls) => SoulNum = souls.Values.Count(static soul =>
        HeroHeroClassTable.Instance.findById(soul.HeroClass) is { } heroClass
        && HeroGeneralSoulTable.Instance.findByStar(heroClass.Star) is { } needed
        && soul.GeneralSoul >= needed.Number);

    public void UpdateHeroList(List<long> list, List<DataChangeType> changes)
    {
        foreach (var (uid, change) in list.Zip(changes))
        {
            if (change == DataChangeType.TYPE_ADD)
                NewHeroes.Add(uid);
        }
    }

    public bool IsHeroNew(long uid) => NewHeroes.Contains(uid);

    public void RemoveNewHero(long uid) => NewHeroes.Remove(uid);

    public void ClearTip() => NewHeroes.Clear();
}
