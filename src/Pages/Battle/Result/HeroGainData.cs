using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Battle;

/// <summary>What one hero has gained from an award.</summary>
/// <param name="exp">Experience.</param>
/// <param name="props">Training points for strength, leadership, wisdom, charm and luck.</param>
public sealed record HeroGainData(int exp, int[] props)
{
    public static HeroGainData Of(LocalHeroData hero, Award? award)
    {
        return new(Sum(AwardItemType.EXP_HERO), [.. Enumerable.Range(0, AwardItemType.LUCK_HERO - AwardItemType.STRENGTH_HERO + 1).Select(Trained)]);

        int Trained(int attribute) => Sum(AwardItemType.STRENGTH_HERO + attribute);

        int Sum(AwardItemType type) =>
            award?.Items.Where(item => (int)item.Type == (int)type && item.HeroIds.Contains((ulong)hero.UID)).Sum(static item => (int)item.Num) ?? 0;
    }
}
