using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Lists all heroes that the player can win from a pool, with the chance to get each of them. Heroes with the most stars come first.
/// </summary>
public sealed class FeastPoolUI : PopupPage
{
    private const int WaveRows = 4;
    private const float FadeSeconds = 0.1f;

    public UIBetterWrapContent HeroWrapContent;
    public Node ColliderObject;
    public Node CloseButton;

    private List<LocalHeroData> heroList = [];
    private string[] chances = [];
    private bool isInAnimationEnd;

    /// <summary>
    /// Returns the chance to win a certain hero in a hero draw, as text. Each hero draw first picks a random rarity and then a random hero of that
    /// rarity.
    /// </summary>
    /// <param name="groupId">Id of the group of heroes that the pool contains.</param>
    public static string GetProbality(int groupId, int heroId, int poolId)
    {
        var group = FeastHeroTable.Instance.findById(groupId);
        if (group.Find(row => row.HeroID == heroId) is not { Chance: > 0 } hero || FeastPoolTable.Instance.findById(poolId) is not { } pool)
            return Util.GetPercentageByValue(0);
        float rivals = group.Where(row => row.Rarity == hero.Rarity).Sum(static row => row.Chance);
        return Util.GetPercentageByValue(ChanceOf(pool, hero.Rarity) * (hero.Chance / rivals));
    }

    /// <summary>Returns the chance, from 0 to 1, that a random hero from the pool has the given rarity.</summary>
    public static float ChanceOf(FeastPoolData pool, int rarity) =>
        (float)pool.Chances.ElementAtOrDefault(Array.LastIndexOf(pool.Rarities, rarity)) / Math.Max(1, pool.Chances.Sum());

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "hero_list_in");
        LeaveBy(CloseButton, ColliderObject);
        HeroWrapContent.onUpdateItem = Fill;
    }

    protected override void _prepare_()
    {
        var poolId = Convert.ToInt32(InitialData, CultureInfo.InvariantCulture);
        var groupId = FeastPoolTable.Instance.findById(poolId)?.GroupID ?? 0;
        heroList = [.. Util.GetPoolHerosByPoolId(poolId).OrderByDescending(static hero => hero.BaseHeroData.Star).ThenBy(static hero => hero.BaseHeroData.ID)];
        chances = [.. heroList.Select(hero => GetProbality(groupId, hero.BaseHeroData.ID, poolId))];
        isInAnimationEnd = false;
    }

    protected override void Follow(Following on) => HeroWrapContent.Show(heroList.Count);

    protected override void _showEnd()
    {
        isInAnimationEnd = true;
        StartTask(Wave());
    }

    private void Fill(UIBetterWrapContent.WrapItem item)
    {
        var card = item.trans.Get<HeroListHero>()!;
        card.InitHeroData(heroList[item.actualIndex], chances[item.actualIndex]);
        item.trans.GetOrAdd<Widget>().Alpha = isInAnimationEnd ? 1 : 0;
        Events.Of(card).Click.Set(() => MenuHelper.ShowFeastHeroPage(card.HeroData, heroList));
    }

    /// <summary>Fades the cards in from the upper left, one diagonal per frame.</summary>
    private IEnumerator<Wait> Wave()
    {
        var columns = HeroWrapContent.PerLine;
        for (var diagonal = 0; diagonal < columns + WaveRows - 1; diagonal++)
        {
            foreach (var item in HeroWrapContent.Items)
            {
                if (item.actualIndex / columns + item.actualIndex % columns == diagonal)
                    Tween.Fade(item.trans.GetOrAdd<Widget>(), 1, FadeSeconds).InRealTime();
            }

            yield return Wait.Frame;
        }
    }
}
